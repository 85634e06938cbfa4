import { device } from '@/platform/system/device';
import { bundledTexts, isBundledLanguage } from './bundledTexts';
import { translate } from './translate';

/** The device's language if the app ships texts in it, else English. */
export function deviceLanguage() {
  const language = device.locale().slice(0, 2);
  return isBundledLanguage(language) ? language : 'en';
}

/** Translates a bundled text where there is no store to read the user's language from. */
export const translateBundled = (key: string) => translate(bundledTexts(deviceLanguage()), key);
