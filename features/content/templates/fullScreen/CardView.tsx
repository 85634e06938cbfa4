import { useState } from 'react';
import { View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { VideoPlayer } from '@/common/components/media/VideoPlayer';
import { Zoomable } from '@/common/components/player/Zoomable';
import { Caption } from './Caption';
import type { FullScreenCard } from './cardData';
import { fullScreenStyles } from './fullScreen.styles';
import { MarkedImage } from './MarkedImage';

/** Half the height of a video's play button, and a gap. */
const PLAY_BUTTON_SPACE = 50;

/** Half the height of what the caption must not cover: the play button, or a wide video with its controls. */
const videoSpace = (isWide: boolean, width: number, height: number) =>
  isWide ? Math.min((width * 9) / 32, height / 4) : PLAY_BUTTON_SPACE;

type Props = {
  card: FullScreenCard;
  width: number;
  height: number;
  headerHeight: number;
  footerHeight: number;
  /** True if this is the card currently on screen. */
  isOnShow: boolean;
  /** If true, a video fills the screen and autoplays. Otherwise it is shown paused over its background image. */
  autoPlay?: boolean;
  /** Called with true while the image is zoomed, so that the parent can disable swiping. */
  onHold?: (isHeld: boolean) => void;
  onScrollDown?: () => void;
};

/** One full-screen card: a zoomable image, an image with markers, or a video. */
export function CardView({ card, width, height, isOnShow, autoPlay = false, onHold, ...rest }: Props) {
  const size = { width, height };
  const { title, description, picture, video, points } = card;
  const sheet = fullScreenStyles.style;
  const [captionHeight, setCaptionHeight] = useState(0);
  const caption = (
    <Caption
      title={title}
      description={description}
      maxTextHeight={height - (video ? height / 2 + videoSpace(video.isWide, width, height) : rest.headerHeight)}
      footerHeight={rest.footerHeight}
      onScrollDown={rest.onScrollDown}
      onHeight={video && setCaptionHeight}
    />
  );
  if (card.type === 'imageFullScreenMarker') return <MarkedImage picture={picture!} points={points} {...size} />;
  if (video) {
    return (
      <View style={[sheet.card, sheet.videoCard, size]}>
        <CardVideo
          video={video}
          picture={picture}
          isOnShow={isOnShow}
          autoPlay={autoPlay}
          captionHeight={captionHeight}
          {...rest}
        />
        {caption}
      </View>
    );
  }
  return (
    <View style={[sheet.card, size]}>
      <Zoomable isActive={isOnShow} onHold={onHold}>
        <ImageOpti source={{ uri: picture }} format="fullScreen" disableProgressive style={size} />
      </Zoomable>
      {caption}
    </View>
  );
}

type CardVideoProps = Pick<Props, 'isOnShow' | 'headerHeight' | 'footerHeight'> &
  Pick<FullScreenCard, 'picture'> & {
    video: NonNullable<FullScreenCard['video']>;
    autoPlay: boolean;
    captionHeight: number;
  };

function CardVideo({
  video: { url, coverUrl, isWide },
  picture,
  isOnShow,
  autoPlay,
  footerHeight,
  captionHeight,
}: CardVideoProps) {
  const sheet = fullScreenStyles.style;
  if (autoPlay) {
    return (
      <VideoPlayer
        url={url}
        coverUrl={coverUrl}
        resizeMode={isWide ? 'contain' : 'cover'}
        controls={false}
        fullscreenType="none"
        paused={!isOnShow}
        containerStyle={sheet.fill}
      />
    );
  }
  return (
    <>
      {picture && <ImageOpti source={{ uri: picture }} format="fullScreen" disableProgressive style={sheet.fill} />}
      <VideoPlayer
        url={url}
        coverUrl={coverUrl}
        resizeMode={isWide ? 'contain' : 'cover'}
        fullscreenType="absolute"
        noFullscreen
        containerStyle={isWide ? [sheet.video, { aspectRatio: 16 / 9 }] : sheet.fill}
        controlsContainerStyle={isWide ? undefined : { paddingBottom: Math.max(footerHeight, captionHeight + 10) }}
      />
    </>
  );
}
