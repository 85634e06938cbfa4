import { useState } from 'react';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { SearchBar } from '@/common/components/fields/SearchBar';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, loadFilesRequest, selectors } from '../data/library';
import { FileItem } from './FileItem';
import { libraryStyles } from './library.styles';
import { useFilteredFileIds, useLoadLibrary } from './libraryHooks';

/** All files of one library folder, with a search field. */
export default function MoreLibraryScreen({ route }: ScreenProps<{ subGroupId?: string }>) {
  useLoadLibrary();
  const dispatch = useAppDispatch();
  const subGroupId = route.params?.subGroupId ?? '';
  const folder = useSelect(selectors.subGroupById, subGroupId);
  const request = useSelect(app.selectors.request, loadFilesRequest(subGroupId));
  const [search, setSearch] = useState('');
  const fileIds = useFilteredFileIds(subGroupId, search);
  const state = folder?.fullLoaded
    ? 'complete'
    : request.fail
      ? 'failed'
      : request.started && !request.done
        ? 'loading'
        : 'waiting';
  return (
    <Page title={folder?.title}>
      <SearchBar value={search} onChangeText={setSearch} style={libraryStyles.style.search} />
      <PagedList
        ids={fileIds}
        state={state}
        renderItem={(fileId) => <FileItem fileId={fileId} />}
        onLoadMore={() => dispatch(actions.requestLoadFiles(subGroupId))}
        empty={search ? { icon: 'search', text: 'library_no_hits' } : { icon: 'library', text: 'no_content' }}
        contentContainerStyle={libraryStyles.style.more}
      />
    </Page>
  );
}
