import type { ReactNode } from 'react';
import { Pressable, Text } from 'react-native';
import { getLabel } from '../messagePreview';
import type { BubbleProps } from './bubbleProps';
import { mediaStyles } from './media.styles';
import { MessageBubble } from './MessageBubble';
import { messageBubbleStyles } from './MessageBubble.styles';
import { UploadOverlay } from './UploadProgressRing';
import { useMediaSide } from './useMediaSide';
import { useMessageMenu } from './useMessageMenu';

/** A picture or a film as a square, with the words that came with it. A press shows it whole. */
export function MediaSquare({ kind, children, ...props }: BubbleProps & { kind: 'image' | 'video'; children: ReactNode }) {
  const { message, t, text, isOwner, attachement, setImageFull } = props;
  const menu = useMessageMenu(kind, props);
  const side = useMediaSide();
  const sheet = mediaStyles.style;
  return (
    <MessageBubble {...props} menu={menu} look="picture">
      <Pressable
        accessibilityRole="imagebutton"
        accessibilityLabel={getLabel(t, kind)}
        disabled={!setImageFull}
        delayLongPress={500}
        onLongPress={menu.open}
        onPress={() => setImageFull?.(message.messageId)}
        style={[sheet.square, { width: side, height: side }]}
      >
        {children}
        <UploadOverlay message={message} address={attachement?.url ?? attachement?.uri} />
      </Pressable>
      {text !== '' && <Text style={[messageBubbleStyles.style.text, isOwner && messageBubbleStyles.style.ownText, sheet.caption]}>{text}</Text>}
    </MessageBubble>
  );
}
