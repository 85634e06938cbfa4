import { useSelect } from '@/src/state/storeHooks';
import { selectors } from './me';

export const useMe = () => ({ userId: useSelect(selectors.userId) });
