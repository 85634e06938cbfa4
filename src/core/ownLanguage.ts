import { device } from '@/platform/device';
import { OWN_TEXTS, type OwnText } from './ownTexts';
import { translate } from './translate';

/** The device's language, if the app has texts of its own in it. */
export function ownLanguage() {
  const language = device.locale().slice(0, 2);
  return Object.hasOwn(OWN_TEXTS, language) ? language : 'en';
}

/** One of these texts, where there is no store to ask for the user's language. */
export const sayOwn = (text: OwnText) => translate(OWN_TEXTS[ownLanguage()], text);
