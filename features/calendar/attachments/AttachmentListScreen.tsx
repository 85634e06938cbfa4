import { ScrollView } from 'react-native';
import type { StackHeaderParams } from '@/common/components/headers/StackHeader';
import { DownloadNotice } from '@/common/components/media/DownloadNotice';
import { Page } from '@/common/components/page/Page';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useLocalize } from '@/src/state/storeHooks';
import { AttachmentList } from './AttachmentList';
import { attachmentListStyles } from './AttachmentList.styles';
import type { AttachmentEntry } from './attachmentType';

type Params = Pick<StackHeaderParams, 'title' | 'titleComplement'> & { attachments?: readonly AttachmentEntry[] };

/** The full list of attached files, opened by the "see all" button of a shortened `AttachmentList`. */
export default function AttachmentListScreen({ route }: ScreenProps<Params>) {
  const t = useLocalize();
  const { attachments = [], title = 'documents', titleComplement } = route.params ?? {};
  return (
    <Page title={t(title, titleComplement)}>
      <ScrollView contentContainerStyle={attachmentListStyles.style.content}>
        <AttachmentList attachments={attachments} isDocumentBox nbDisplayItems={attachments.length} />
      </ScrollView>
      <DownloadNotice />
    </Page>
  );
}
