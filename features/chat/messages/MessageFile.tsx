import { Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { opensDownloads } from '@/platform/files/opensDownloads';
import { splitText } from '@/src/core/splitText';
import { useSelect } from '@/src/state/storeHooks';
import { fileSize } from '../fileSize';
import type { BubbleProps } from './bubbleProps';
import { mediaStyles } from './media.styles';
import { MessageBubble } from './MessageBubble';
import { UploadProgressRing } from './UploadProgressRing';
import { useMessageMenu } from './useMessageMenu';

/** Trailing characters of a file name that are never truncated, so that the extension stays visible. */
const SUFFIX_LENGTH = 8;

/** A file attachment: name, size and an open or download button. */
export function MessageFile(props: BubbleProps) {
  const { message, t, isOwner, attachement, onDownload } = props;
  const menu = useMessageMenu('file', props);
  const progress = useSelect(fileTransfer.selectors.uploadingMedia, attachement?.url ?? '');
  const name = attachement?.name || t('chat_file_message');
  // The file name is split into two texts. A normal space at the split would disappear: use non-breaking ones.
  const [stem, ending] = splitText(name.replaceAll(' ', '\u00A0'), -SUFFIX_LENGTH);
  const sheet = mediaStyles.style;
  const colour = isOwner && sheet.own;
  return (
    <MessageBubble {...props} menu={menu} look="file">
      <View style={sheet.file}>
        {message.isSending ? (
          <UploadProgressRing value={progress} size={35} />
        ) : (
          <Icon icon="document" size={35} style={[sheet.fileGlyph, colour]} />
        )}
        <View style={sheet.fileText}>
          <View style={sheet.fileName}>
            <Text numberOfLines={1} style={[sheet.fileStem, colour]}>
              {stem}
            </Text>
            <Text numberOfLines={1} style={[sheet.fileEnding, colour]}>
              {ending}
            </Text>
          </View>
          <Text style={[sheet.fileSize, colour]}>{fileSize(t, attachement?.size)}</Text>
        </View>
        {onDownload && !message.isSending && (
          <Touchable
            hitSlop={15}
            accessibilityLabel={t(opensDownloads ? 'file_open' : 'file_save', { name })}
            onPress={onDownload}
            style={sheet.fileOpen}
          >
            <Icon icon={opensDownloads ? 'eye' : 'download'} size={20} style={[sheet.fileOpenGlyph, colour]} />
          </Touchable>
        )}
      </View>
    </MessageBubble>
  );
}
