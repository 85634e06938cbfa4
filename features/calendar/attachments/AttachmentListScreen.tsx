import { ScrollView, View } from 'react-native';
import { DownloadNotice } from '@/common/components/media/DownloadNotice';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import type { AttachmentEntry } from '../data/calendarEvent';
import { AttachmentList } from './AttachmentList';
import { attachmentListStyles } from './AttachmentList.styles';

/** All files that belong to something. */
export default function AttachmentListScreen({ route }: ScreenProps<{ attachments?: readonly AttachmentEntry[] }>) {
  const { attachments = [] } = route.params ?? {};
  const sheet = attachmentListStyles.style;
  return (
    <View style={sheet.screen}>
      <ScrollView contentContainerStyle={sheet.content}>
        <AttachmentList attachments={attachments} nbDisplayItems={attachments.length} />
      </ScrollView>
      <DownloadNotice />
    </View>
  );
}
