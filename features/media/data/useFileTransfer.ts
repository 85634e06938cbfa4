import { useDispatch, useSelector } from 'react-redux';
import { actions, selectors } from './fileTransfer';

/** Provides a function that starts a download, and the banner for the latest download. */
export function useFileTransfer() {
  const dispatch = useDispatch();
  return {
    downloadMedia: (...args: Parameters<typeof actions.downloadMedia>) => void dispatch(actions.downloadMedia(...args)),
    downloading: useSelector(selectors.downloading),
  };
}
