import { Pressable, Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { VideoThumbnail } from '@/platform/media/VideoThumbnail';
import { type ChatMessage, type Media, mediaOf } from '../data/types';
import { getLabel } from '../messagePreview';
import type { BubbleProps } from './bubbleProps';
import { galleryLayout } from './galleryLayout';
import { mediaStyles } from './media.styles';
import { MessageBubble } from './MessageBubble';
import { UploadOverlay } from './UploadProgressRing';
import { useMediaSide } from './useMediaSide';
import { useMessageMenu } from './useMessageMenu';
import { useMediaUri } from './useMediaUri';

const GAP = 3;
const PROGRESS_RING_SIZE = 32;

/** Several images and videos as tiles. Pressing a tile opens the viewer at that item. */
export function MessageGallery(props: BubbleProps) {
  const { message, t, text, attachements = [], setImageFull } = props;
  const side = useMediaSide();
  const { columns, shown, more } = galleryLayout(attachements.length);
  const tiles = attachements.slice(0, shown).map((item, index) => ({
    media: mediaOf(item),
    label: `${getLabel(t, isVideo(mediaOf(item)) ? 'video' : 'image')} ${index + 1}`,
    press: () => setImageFull?.(`${message.messageId}_index${index}`),
  }));
  const menu = useMessageMenu('gallery', props, setImageFull && tiles);
  const size = (side - GAP * (columns - 1)) / columns;
  const sheet = mediaStyles.style;
  return (
    <MessageBubble {...props} menu={menu} look="gallery" caption={text}>
      <View style={[sheet.gallery, { width: side, gap: GAP }]}>
        {tiles.map(({ media, label, press }, index) => (
          <Pressable
            // A tile keeps showing its local image, so it must remount if an image that failed to upload is left out.
            key={`${index} of ${attachements.length}`}
            accessibilityRole="imagebutton"
            accessibilityLabel={label}
            disabled={!setImageFull}
            delayLongPress={500}
            onLongPress={menu.open}
            onPress={press}
            style={[sheet.square, { width: size, height: size }]}
          >
            <Tile message={message} media={media} />
            {more > 0 && index === shown - 1 && (
              <View style={sheet.more}>
                <Text style={sheet.moreText}>{`+${more}`}</Text>
              </View>
            )}
          </Pressable>
        ))}
      </View>
    </MessageBubble>
  );
}

const isVideo = ({ mime }: Media) => mime?.startsWith('video/') ?? false;

function Tile({ message, media }: { message: ChatMessage; media: Media }) {
  const { address, onGone } = useMediaUri(message, media);
  const sheet = mediaStyles.style;
  return (
    <>
      {isVideo(media) && address ? (
        <>
          <VideoThumbnail uri={address} style={[sheet.fill, sheet.video]} />
          <Icon icon="video" size={22} style={sheet.videoMark} />
        </>
      ) : (
        <ImageOpti
          source={{ uri: address }}
          onError={onGone}
          format="smallThumb"
          resizeMode="cover"
          disableProgressive
          style={sheet.fill}
        />
      )}
      <UploadOverlay message={message} address={media.url ?? media.uri} size={PROGRESS_RING_SIZE} />
    </>
  );
}
