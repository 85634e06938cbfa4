import { ImageOpti } from '@/common/components/ImageOpti';
import type { BubbleProps } from './bubbleProps';
import { MessageBubble } from './MessageBubble';
import { useStickerSide } from './useMediaSide';
import { useMessageMenu } from './useMessageMenu';

/** A small picture that stands by itself; only with a quote, or forwarded, it has a frame. */
export function MessageSticker(props: BubbleProps) {
  const { attachement } = props;
  const menu = useMessageMenu('sticker', props);
  const side = useStickerSide();
  return (
    <MessageBubble {...props} menu={menu} look="sticker">
      <ImageOpti
        source={{ uri: attachement?.url ?? attachement?.uri }}
        format="card"
        resizeMode="contain"
        disableProgressive
        style={{ alignSelf: 'center', width: side, height: side }}
      />
    </MessageBubble>
  );
}
