import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from './fileTransfer';

/** Provides a function that starts a download, and the banner for the latest download. */
export function useFileTransfer() {
  const dispatch = useAppDispatch();
  return {
    downloadMedia: (...args: Parameters<typeof actions.downloadMedia>) => dispatch(actions.downloadMedia(...args)),
    downloading: useSelect(selectors.downloading),
  };
}
