import { device } from '@/platform/system/device';
import { bundledTexts, isBundledLanguage } from './bundledTexts';
import { translate } from './translate';

/** The device's language if the app bundles translations for it, else English. */
export function deviceLanguage() {
  const language = device.locale().slice(0, 2);
  return isBundledLanguage(language) ? language : 'en';
}

/** Translates a bundled text into the device's language, for components that render without the store. */
export const translateBundled = (key: string) => translate(bundledTexts(deviceLanguage()), key);
