import { useSelect } from './storeHooks';
import { selectors } from './i18nState';

/** The current language, as a two-letter code. */
export const useLang = () => ({ lang: useSelect(selectors.lang) });

/** The locale to format dates in. It may differ from the language: "en-gb" puts the day first. */
export const useDateLocale = () => useSelect(selectors.dateLocale);
