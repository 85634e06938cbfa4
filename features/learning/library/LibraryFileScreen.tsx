import { useEffect } from 'react';
import { type Connected, connected } from '@/common/components/connected';
import { Notice } from '@/common/components/Notice';
import { Page } from '@/common/components/Page';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as app from '@/src/state/app';
import { actions, loadFileRequest, selectors } from '../data/library';
import { FileCard } from './FileCard';

type Route = ScreenProps<{ docId?: string }>;
const fileIdOf = ({ route }: Route) => route.params?.docId ?? '';

const mapSelectors = {
  file: (state: Parameters<typeof selectors.fileById>[0], props: Route) => selectors.fileById(state, fileIdOf(props)),
  request: (state: Parameters<typeof app.selectors.request>[0], props: Route) => app.selectors.request(state, loadFileRequest(fileIdOf(props))),
};
const mapActions = { requestLoadFile: actions.requestLoadFile };
type Props = Connected<typeof mapSelectors, typeof mapActions> & Route;

/** One file, to which a link or a push has led. */
function LibraryFileScreen({ route, file, request, requestLoadFile }: Props) {
  const docId = fileIdOf({ route } as Route);
  const isMissing = !file;
  useEffect(() => {
    if (isMissing) requestLoadFile(docId);
  }, [docId, isMissing, requestLoadFile]);

  const isGone = request.fail && request.message === 'file not found';
  return (
    <Page state={file || isGone ? 'complete' : request.fail ? 'failed' : 'loading'} onRetry={() => requestLoadFile(docId)}>
      {isGone && !file && <Notice icon="library" text="library_file_gone" />}
      {file && <FileCard file={file} />}
    </Page>
  );
}

export default connected(mapSelectors, mapActions, LibraryFileScreen);
