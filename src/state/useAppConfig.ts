/*
 * Lets a component read the app configuration from the store as `config`.
 */
import { useSelect } from './storeHooks';
import { selectors } from './appConfig';

export const useAppConfig = () => ({ config: useSelect(selectors.appConfig) });
