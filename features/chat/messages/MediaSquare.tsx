import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { useSelect } from '@/src/state/storeHooks';
import { getLabel } from '../messagePreview';
import type { BubbleProps } from './bubbleProps';
import { mediaStyles } from './media.styles';
import { MessageBubble } from './MessageBubble';
import { isStandalone } from './messageKind';
import { UploadOverlay } from './UploadProgressRing';
import { MEDIA_PADDING, useMediaSide } from './useMediaSide';
import { useMessageMenu } from './useMessageMenu';

/** A square image or video with its caption. A press opens the viewer, except during the upload. */
export function MediaSquare({
  kind,
  children,
  ...props
}: BubbleProps & { kind: 'image' | 'video'; children: ReactNode }) {
  const { message, t, text, attachement, setImageFull } = props;
  const address = attachement?.url ?? attachement?.uri;
  const isUploading = useSelect(fileTransfer.selectors.uploadingMedia, address ?? '') !== undefined;
  const menu = useMessageMenu(kind, { ...props, disabled: isUploading });
  const isAlone = isStandalone(message);
  const side = useMediaSide() + (isAlone ? 2 * MEDIA_PADDING : 0);
  const sheet = mediaStyles.style;
  return (
    <MessageBubble {...props} menu={menu} look="picture" caption={text}>
      <Pressable
        accessibilityRole="imagebutton"
        accessibilityLabel={getLabel(t, kind)}
        disabled={!setImageFull || isUploading}
        delayLongPress={500}
        onLongPress={menu.open}
        onPress={() => setImageFull?.(message.messageId)}
        style={[sheet.square, isAlone && sheet.alone, { width: side, height: side }]}
      >
        {children}
        <UploadOverlay message={message} address={address} />
      </Pressable>
    </MessageBubble>
  );
}
