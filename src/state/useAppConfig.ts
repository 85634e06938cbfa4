import { useSelector } from 'react-redux';
import { selectors } from './appConfig';

export const useAppConfig = () => ({ config: useSelector(selectors.appConfig) });
