import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { isGif } from '@/features/media/data/isGif';
import type { BubbleProps } from './bubbleProps';
import { MessageBubble } from './MessageBubble';
import { useStickerSide } from './useMediaSide';
import { useMessageMenu } from './useMessageMenu';

/** A sticker. It gets a bubble only as a reply or when forwarded. */
export function MessageSticker(props: BubbleProps) {
  const uri = props.attachement?.url ?? props.attachement?.uri;
  const menu = useMessageMenu('sticker', props);
  const side = useStickerSide();
  return (
    <MessageBubble {...props} menu={menu} look="sticker">
      <ImageOpti
        source={{ uri }}
        format="card"
        noCache={isGif(uri)}
        resizeMode="contain"
        disableProgressive
        style={{ alignSelf: 'center', width: side, height: side }}
      />
    </MessageBubble>
  );
}
