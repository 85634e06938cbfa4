import { useSelector } from 'react-redux';
import { selectors } from './appConfig';

/** The remote configuration. */
export const useAppConfig = () => ({ config: useSelector(selectors.appConfig) });
