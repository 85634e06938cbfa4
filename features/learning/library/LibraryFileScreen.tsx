import { useEffect } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { type Connected, connected } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/ImageOpti';
import { Notice } from '@/common/components/Notice';
import { Page } from '@/common/components/Page';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import { actions, selectors } from '../data/library';
import { loadFileRequest } from '../data/library';
import { fileLine } from './FileItem';
import { libraryStyles } from './library.styles';
import { useOpenFile } from './libraryHooks';

type Route = ScreenProps<{ docId?: string }>;
const fileIdOf = ({ route }: Route) => route.params?.docId ?? '';

const mapSelectors = {
  file: (state: Parameters<typeof selectors.fileById>[0], props: Route) => selectors.fileById(state, fileIdOf(props)),
  request: (state: Parameters<typeof app.selectors.request>[0], props: Route) => app.selectors.request(state, loadFileRequest(fileIdOf(props))),
  lang: i18nState.selectors.lang,
};
const mapActions = { requestLoadFile: actions.requestLoadFile };
type Props = Connected<typeof mapSelectors, typeof mapActions> & Route;

/** One file, to which a link or a push has led. */
function LibraryFileScreen({ route, file, request, lang, requestLoadFile, t }: Props) {
  const docId = fileIdOf({ route } as Route);
  const open = useOpenFile();
  const isMissing = !file;
  useEffect(() => {
    if (isMissing) requestLoadFile(docId);
  }, [docId, isMissing, requestLoadFile]);

  const isGone = request.fail && request.message === 'file not found';
  const sheet = libraryStyles.style;
  return (
    <Page state={file || isGone ? 'complete' : request.fail ? 'failed' : 'loading'} onRetry={() => requestLoadFile(docId)}>
      {isGone && !file && <Notice icon="library" text="library_file_gone" />}
      {file && (
        <ScrollView contentContainerStyle={sheet.card}>
          <ImageOpti source={{ uri: file.cover }} format="smallThumb" disableProgressive style={sheet.cardCover} />
          <Text accessibilityRole="header" style={sheet.cardTitle}>
            {file.title}
          </Text>
          <Text style={sheet.fileDate}>{fileLine(file, lang)}</Text>
          <Text style={sheet.cardText}>{file.description}</Text>
          <View style={sheet.cardSpace} />
          <PrimaryButton label={t('review')} enabled={Boolean(file.url)} onPress={() => void open(file)} />
        </ScrollView>
      )}
    </Page>
  );
}

export default connected(mapSelectors, mapActions, LibraryFileScreen);
