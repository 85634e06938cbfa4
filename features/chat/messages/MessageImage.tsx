import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { isGif } from '@/features/media/data/isGif';
import type { BubbleProps } from './bubbleProps';
import { mediaStyles } from './media.styles';
import { MediaSquare } from './MediaSquare';
import { useMediaUri } from './useMediaUri';

/** An image message, cropped to a square. */
export function MessageImage(props: BubbleProps) {
  const { address, onGone } = useMediaUri(props.message, props.attachement);
  return (
    <MediaSquare {...props} kind="image">
      <ImageOpti
        source={{ uri: address }}
        onError={onGone}
        format="card"
        noCache={isGif(address)}
        resizeMode="cover"
        useLoader
        style={mediaStyles.style.fill}
      />
    </MediaSquare>
  );
}
