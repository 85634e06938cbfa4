import { useState } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { IconButton } from '@/common/components/buttons/IconButton';
import { Loader } from '@/common/components/page/Loader';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { useFileTransfer } from '@/features/media/data/useFileTransfer';
import { customFormattedDate } from '@/src/core/dates';
import { useRouter } from '@/src/services/navigation/useRouter';
import { attachmentListStyles } from './AttachmentList.styles';
import { type AttachmentEntry, fileOf, iconOf } from './attachmentType';
import { ShortText } from '@/common/components/text/ShortText';
import { useLocalize, useSelect } from '@/src/state/storeHooks';

type Props = {
  attachments?: readonly AttachmentEntry[] | null;
  /** Draws a rounded border around each attachment. */
  isDocumentBox?: boolean;
  /** Adds a separator line below each row. */
  isSeparatorBox?: boolean;
  /** The maximum number of rows. With more attachments, a "see all" button opens the full list. */
  nbDisplayItems?: number;
};

/** A list of attachments, each with a download button. */
export function AttachmentList({
  attachments,
  isDocumentBox = true,
  isSeparatorBox = false,
  nbDisplayItems = 2,
}: Props) {
  const t = useLocalize();
  const { navigate } = useRouter();
  if (!attachments) return null;
  const sheet = attachmentListStyles.style;
  return (
    <View style={sheet.list}>
      {attachments.slice(0, nbDisplayItems).map((attachment) => (
        <AttachmentRow
          key={attachment.uploadId ?? attachment.link}
          attachment={attachment}
          style={[isDocumentBox && sheet.box, isSeparatorBox && sheet.separator]}
        />
      ))}
      {attachments.length > nbDisplayItems && (
        <SecondaryButton
          level="secondary"
          label={t('see_all')}
          onPress={() => navigate('AttachmentListScreen', { attachments })}
        />
      )}
    </View>
  );
}

function AttachmentRow({ attachment, style }: { attachment: AttachmentEntry; style: StyleProp<ViewStyle> }) {
  const t = useLocalize();
  const { type, creationDate } = attachment;
  const { name } = fileOf(attachment);
  const sheet = attachmentListStyles.style;
  return (
    <View style={[sheet.row, style]}>
      <Icon icon={iconOf({ name, type })} size={25} style={sheet.glyph} />
      <View style={sheet.texts}>
        <ShortText style={sheet.name}>{name}</ShortText>
        {creationDate && <Text style={sheet.date}>{customFormattedDate(creationDate, 'L', t('moment_locale'))}</Text>}
      </View>
      <SaveButton attachment={attachment} />
    </View>
  );
}

function SaveButton({ attachment }: { attachment: AttachmentEntry }) {
  const t = useLocalize();
  const { downloadMedia } = useFileTransfer();
  const file = fileOf(attachment);
  const id = attachment.uploadId ?? file.url;
  const [selectIsRunning] = useState(fileTransfer.createIsDownloadingSelector);
  const isRunning = useSelect(selectIsRunning, id);
  const save = () => downloadMedia({ payload: file }, id);
  if (isRunning) return <Loader />;
  return (
    <IconButton
      icon="download"
      size={25}
      accessibilityLabel={`${t('save')}, ${file.name}`}
      iconStyle={attachmentListStyles.style.action}
      onPress={save}
    />
  );
}
