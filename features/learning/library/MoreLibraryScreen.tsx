import { useState } from 'react';
import { type Connected, connected } from '@/common/components/connected';
import { Page } from '@/common/components/Page';
import { PagedList } from '@/common/components/PagedList';
import { SearchBar } from '@/common/components/SearchBar';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as app from '@/src/state/app';
import { actions, loadFilesRequest, selectors } from '../data/library';
import { FileItem } from './FileItem';
import { libraryStyles } from './library.styles';
import { useFilteredFileIds, useLoadLibrary } from './libraryHooks';

type Route = ScreenProps<{ subGroupId?: string }>;
const folderIdOf = ({ route }: Route) => route.params?.subGroupId ?? '';

const mapSelectors = {
  folder: (state: Parameters<typeof selectors.subGroupById>[0], props: Route) => selectors.subGroupById(state, folderIdOf(props)),
  request: (state: Parameters<typeof app.selectors.request>[0], props: Route) => app.selectors.request(state, loadFilesRequest(folderIdOf(props))),
};
const mapActions = { requestLoadFiles: actions.requestLoadFiles };
type Props = Connected<typeof mapSelectors, typeof mapActions> & Route;

/** All files of one folder, to be searched. */
function MoreLibraryScreen({ route, folder, request, requestLoadFiles }: Props) {
  useLoadLibrary();
  const subGroupId = folderIdOf({ route } as Route);
  const [search, setSearch] = useState('');
  const fileIds = useFilteredFileIds(subGroupId, search);
  const state = folder?.fullLoaded ? 'complete' : request.fail ? 'failed' : request.started && !request.done ? 'loading' : 'waiting';
  return (
    <Page title={folder?.title}>
      <SearchBar value={search} onChangeText={setSearch} style={libraryStyles.style.search} />
      <PagedList
        ids={fileIds}
        state={state}
        renderItem={(fileId) => <FileItem fileId={fileId} />}
        onLoadMore={() => requestLoadFiles(subGroupId)}
        empty={search ? { icon: 'search', text: 'library_no_hits' } : { icon: 'library', text: 'no_content' }}
        contentContainerStyle={libraryStyles.style.more}
      />
    </Page>
  );
}

export default connected(mapSelectors, mapActions, MoreLibraryScreen);
