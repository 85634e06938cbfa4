import { useEffect, useRef } from 'react';
import { lastSegment, safeFileName, withExtension } from '@/features/media/data/fileName';
import { openFile } from '@/platform/files/openFile';
import { NavigationService } from '@/src/core/NavigationService';
import { foldText } from '@/src/core/foldText';
import { escapeUrl } from '@/src/services/imageUri';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, type LibraryFile, selectors } from '../data/library';

/** Loads the library if it is not loaded yet, and retries when the network returns. */
export function useLoadLibrary() {
  const dispatch = useAppDispatch();
  const isLoaded = useSelect(selectors.isLoaded);
  const isConnected = useSelect(network.selectors.isConnected);
  useEffect(() => {
    if (!isLoaded && isConnected) dispatch(actions.requestLoadLibrary());
  }, [isLoaded, isConnected, dispatch]);
}

const NO_FILES: readonly string[] = [];

/** The folder's loaded files whose title or description contains the search text, ignoring case and accents. */
export function useFilteredFileIds(subGroupId: string, search = ''): readonly string[] {
  const files = useSelect(selectors.files);
  const fileIds = useSelect(selectors.subGroupFileIds, subGroupId) ?? NO_FILES;
  const wanted = foldText(search.trim());
  if (wanted === '') return fileIds;
  return fileIds.filter((docId) => {
    const { title = '', description = '' } = files[docId] ?? {};
    return foldText(`${title}\n${description}`).includes(wanted);
  });
}

/** Returns a function that opens a file. Calls are ignored while another file is being opened. */
export function useOpenFile() {
  const dispatch = useAppDispatch();
  const isOpening = useRef(false);
  return async ({ url, title }: LibraryFile) => {
    if (isOpening.current || !url || !/^https?:/i.test(url)) return;
    isOpening.current = true;
    const escapedUrl = escapeUrl(url);
    const ownName = safeFileName(lastSegment(escapedUrl.replace(/[?#].*$/s, '')) || title);
    const name = withExtension(ownName, 'application/pdf');
    await openFile(escapedUrl, name, NavigationService.captureFocusedScreen()).catch((error: unknown) => {
      console.warn('the file could not be opened:', error);
      dispatch(app.actions.requestSetBannerConfig({ type: 'error', text: 'library_file_failed' }));
    });
    isOpening.current = false;
  };
}
