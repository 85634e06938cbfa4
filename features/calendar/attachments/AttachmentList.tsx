import { type ReactNode, useState } from 'react';
import { Text, View } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { IconButton } from '@/common/components/IconButton';
import { Loader } from '@/common/components/Loader';
import { SecondaryButton } from '@/common/components/SecondaryButton';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { customFormattedDate } from '@/src/core/dates';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { AttachmentEntry } from '../data/calendarEvent';
import { attachmentListStyles } from './AttachmentList.styles';
import { fileOf, iconOf } from './attachmentType';
import { ShortText } from '@/common/components/ShortText';

type Props = {
  attachments: readonly AttachmentEntry[];
  /** The others have a page of their own. */
  nbDisplayItems?: number;
};

/** Files to save on the device. */
export function AttachmentList({ attachments, nbDisplayItems = 2 }: Props) {
  const t = useLocalize();
  const { navigate } = useRouter();
  return (
    <View style={attachmentListStyles.style.list}>
      {attachments.slice(0, nbDisplayItems).map((attachment) => (
        <AttachmentRow key={attachment.uploadId ?? attachment.link} attachment={attachment}>
          <SaveButton attachment={attachment} />
        </AttachmentRow>
      ))}
      {attachments.length > nbDisplayItems && (
        <SecondaryButton level="secondary" label={t('see_all')} onPress={() => navigate('AttachmentListScreen', { attachments })} />
      )}
    </View>
  );
}

/** A file with what can be done about it at its end. */
export function AttachmentRow({ attachment, children }: { attachment: AttachmentEntry; children: ReactNode }) {
  const t = useLocalize();
  const { type, creationDate } = attachment;
  const { name } = fileOf(attachment);
  const sheet = attachmentListStyles.style;
  return (
    <View style={sheet.row}>
      <Icon icon={iconOf({ name, type })} size={25} style={sheet.glyph} />
      <View style={sheet.texts}>
        <ShortText style={sheet.name}>{name}</ShortText>
        {creationDate && <Text style={sheet.date}>{customFormattedDate(creationDate, 'll', t('moment_locale'))}</Text>}
      </View>
      {children}
    </View>
  );
}

function SaveButton({ attachment }: { attachment: AttachmentEntry }) {
  const t = useLocalize();
  const send = useSend();
  const file = fileOf(attachment);
  const id = attachment.uploadId ?? file.url;
  const [selectIsRunning] = useState(fileTransfer.createIsDownloadingSelector);
  const isRunning = useSelect(selectIsRunning, id);
  const save = () => send(fileTransfer.actions.downloadMedia({ payload: file }, id));
  if (isRunning) return <Loader />;
  return (
    <IconButton icon="download" size={25} accessibilityLabel={`${t('save')}, ${file.name}`} iconStyle={attachmentListStyles.style.action} onPress={save} />
  );
}
