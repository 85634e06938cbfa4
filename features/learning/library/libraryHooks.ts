import { useEffect, useRef } from 'react';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import { lastSegment, safeFileName } from '@/features/media/data/fileName';
import { openFile } from '@/platform/files/openFile';
import { NavigationService } from '@/src/core/NavigationService';
import { foldText } from '@/src/core/foldText';
import { escapeAddress } from '@/src/services/imageUri';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { actions, type LibraryFile, selectors } from '../data/library';

/** Asks for the library when it is not loaded yet, and again when the network returns. */
export function useLoadLibrary() {
  const dispatch = useAppDispatch();
  const status = useSelect(selectors.status);
  const isConnected = useSelect(network.selectors.isConnected);
  useEffect(() => {
    if (!status.loaded && isConnected) dispatch(actions.requestLoadLibrary());
  }, [status.loaded, isConnected, dispatch]);
  return status;
}

const NO_FILES: readonly string[] = [];

/** The loaded files of a folder whose title or description holds the text, whatever its capitals and accents. */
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

/** Opens files, one at a time: a second press while the first file is on its way does nothing. */
export function useOpenFile() {
  const dispatch = useAppDispatch();
  const isOpening = useRef(false);
  return async ({ url, title }: LibraryFile) => {
    if (isOpening.current || !url || !/^https?:/i.test(url)) return;
    isOpening.current = true;
    const address = escapeAddress(url);
    const name = safeFileName(lastSegment(address.replace(/[?#].*$/s, '')) || title);
    await openFile(address, name, NavigationService.markPlace()).catch((error: unknown) => {
      console.warn('the file could not be opened:', error);
      dispatch(app.actions.requestSetBannerConfig({ type: 'error', text: 'library_file_failed' }));
    });
    isOpening.current = false;
  };
}
