import { useState } from 'react';
import { Pressable, Text } from 'react-native';
import { ImageOpti } from '@/common/components/ImageOpti';
import { getLabel } from '../messagePreview';
import { MessageBubble } from './MessageBubble';
import { messageBubbleStyles } from './MessageBubble.styles';
import type { BubbleProps } from './bubbleProps';
import { useMessageMenu } from './useMessageMenu';

/** The longest side of a picture in a conversation. */
const SIDE = 240;

/** A picture keeps its proportions, but for very long ones. */
function sizeOf({ width = 4, height = 3 }: { width?: number; height?: number } = {}) {
  const ratio = Math.min(Math.max(width / height || 1, 0.6), 2);
  return ratio > 1 ? { width: SIDE, height: SIDE / ratio } : { width: SIDE * ratio, height: SIDE };
}

/** One picture, with the words that came with it. */
export function MessageImage(props: BubbleProps) {
  const { message, t, text, isOwner, attachement, setImageFull } = props;
  const menu = useMessageMenu('image', props);
  const sheet = messageBubbleStyles.style;
  const address = attachement?.url ?? attachement?.uri;
  // What was sent from here goes on showing the device's own file: the back end's copy would have to be loaded first.
  const [sent, setSent] = useState(message.isSending ? address : undefined);
  return (
    <MessageBubble {...props} menu={menu} look="picture">
      <Pressable
        accessibilityRole="imagebutton"
        accessibilityLabel={getLabel(t, 'image')}
        disabled={!setImageFull}
        delayLongPress={500}
        onLongPress={menu.open}
        onPress={() => setImageFull?.(message.messageId)}
      >
        <ImageOpti
          source={{ uri: sent ?? address }}
          onError={() => setSent(undefined)}
          format="card"
          useLoader
          style={[sheet.image, sizeOf(attachement?.dimensions ?? undefined)]}
        />
      </Pressable>
      {text !== '' && <Text style={[sheet.text, isOwner && sheet.ownText, sheet.captionOfPicture]}>{text}</Text>}
    </MessageBubble>
  );
}
