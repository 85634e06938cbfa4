import { useSelector } from 'react-redux';
import { selectors } from './i18nState';

/** The current language, as a two-letter code. */
export const useLang = () => ({ lang: useSelector(selectors.lang) });
