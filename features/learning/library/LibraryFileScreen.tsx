import { useEffect, useState } from 'react';
import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import { SearchBar } from '@/common/components/fields/SearchBar';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, loadFileRequest, selectors } from '../data/library';
import { FileCard } from './FileCard';
import { libraryStyles } from './library.styles';

/** A single library file, opened from a link or a push notification. */
export default function LibraryFileScreen({ route }: ScreenProps<{ docId?: string }>) {
  const dispatch = useAppDispatch();
  const docId = route.params?.docId ?? '';
  const file = useSelect(selectors.fileById, docId);
  const state = useSelect(app.selectors.listState, loadFileRequest(docId), true);
  const isGone = useSelect(app.selectors.isGone, loadFileRequest(docId));
  // The text in the search bar has no effect: this screen shows a single file.
  const [search, setSearch] = useState('');
  const isMissing = !file;
  useEffect(() => {
    if (isMissing) dispatch(actions.requestLoadFile(docId));
  }, [docId, isMissing, dispatch]);

  return (
    <Page state={file || isGone ? 'complete' : state} onRetry={() => dispatch(actions.requestLoadFile(docId))}>
      <SearchBar value={search} onChangeText={setSearch} style={libraryStyles.style.search} />
      {isGone && !file && <Notice icon="library" text="library_file_gone" />}
      {file && <FileCard file={file} />}
    </Page>
  );
}
