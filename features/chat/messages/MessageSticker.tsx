import { ImageOpti } from '@/common/components/ImageOpti';
import type { BubbleProps } from './bubbleProps';
import { isForwarded } from './messageKind';
import { MessageBubble } from './MessageBubble';
import { useMediaSide } from './useMediaSide';
import { useMessageMenu } from './useMessageMenu';

/** A small picture that stands by itself; only with a quote, or forwarded, it has a frame. */
export function MessageSticker(props: BubbleProps) {
  const { message, attachement } = props;
  const menu = useMessageMenu('sticker', props);
  const side = useMediaSide() / 2.4;
  return (
    <MessageBubble {...props} menu={menu} look={isForwarded(message) ? undefined : 'sticker'}>
      <ImageOpti
        source={{ uri: attachement?.url ?? attachement?.uri }}
        format="card"
        resizeMode="contain"
        disableProgressive
        style={{ width: side, height: side }}
      />
    </MessageBubble>
  );
}
