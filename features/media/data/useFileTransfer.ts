import { useDispatch, useSelector } from 'react-redux';
import { actions, selectors } from './fileTransfer';

/** Starts downloads, and gives the notice about the latest one. */
export function useFileTransfer() {
  const dispatch = useDispatch();
  return {
    downloadMedia: (...args: Parameters<typeof actions.downloadMedia>) => void dispatch(actions.downloadMedia(...args)),
    downloading: useSelector(selectors.downloading),
  };
}
