import { type Ref, useDeferredValue, useImperativeHandle, useState } from 'react';
import { Animated, type LayoutChangeEvent, type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { VideoView } from '@/platform/media/VideoView';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { Loader } from '../page/Loader';
import { Touchable } from '../buttons/Touchable';
import { ControlBar } from './ControlBar';
import { playerStyles } from './player.styles';
import { useFadingControls } from './useFadingControls';
import { type PlaybackState, type Playback, usePlayback } from './usePlayback';

export type PlayerHandle = {
  /** Returns the current position and whether the video is playing. */
  moment(): PlaybackState;
  /** Takes over the position and play state of another player of the same video, e.g. on leaving full screen. */
  resume(moment: PlaybackState): void;
};

export type BasicPlayerProps = {
  url: string;
  /** Pauses or plays the video on mount and whenever this prop changes. In between, the user controls playback. */
  paused?: boolean;
  /** Mutes the video and hides the sound button. */
  muted?: boolean;
  volume?: number;
  resizeMode?: 'contain' | 'cover';
  repeat?: boolean;
  /** False hides the control bar. */
  controls?: boolean;
  /** A poster image shown until playback starts. The video is not loaded before then. */
  coverUrl?: string;
  /** Shows a static preview and lets touches pass through to the parent. */
  disabled?: boolean;
  displayPlayButton?: boolean;
  /** Starts the video on a tap anywhere, not only on the play button. */
  startsAnywhere?: boolean;
  sizePlayButton?: number;
  containerStyle?: StyleProp<ViewStyle>;
  controlsContainerStyle?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** The start position, in seconds. */
  startAt?: number;
  isFullscreen?: boolean;
  /** The full-screen button is shown only when this handler is set. */
  onToggleFullscreen?: (moment: PlaybackState) => void;
  /** Called after the video has loaded, with true for a portrait video. */
  onOrientation?: (isUpright: boolean) => void;
  ref?: Ref<PlayerHandle>;
};

/** A video with its controls. It fills its container. */
export function BasicPlayer(props: BasicPlayerProps) {
  const {
    url,
    paused = true,
    muted = false,
    volume = 1,
    resizeMode = 'contain',
    repeat = true,
    controls = true,
    coverUrl,
    disabled = false,
  } = props;
  const {
    displayPlayButton = true,
    startsAnywhere = false,
    sizePlayButton = 30,
    containerStyle,
    controlsContainerStyle,
    startAt,
    isFullscreen,
    ref,
  } = props;
  const sheet = playerStyles.style;
  const playback = usePlayback({ isPaused: paused || disabled, startAt });
  const { videoRef, box, isPlaying, isStarted, isDragged, hasFailed, duration, position } = playback;
  const [isSilent, setSilent] = useState(false);
  const { opacity, isShown, show } = useFadingControls(isPlaying || isDragged);

  const { play, seek } = playback;
  useImperativeHandle(ref, () => ({
    moment: () => ({ position, isPlaying }),
    resume(moment) {
      seek(moment.position);
      if (moment.isPlaying) play();
    },
  }));
  const load = async (length: number) => {
    playback.events.onLoad(length);
    if (props.onOrientation) props.onOrientation((await videoRef.current?.isUpright()) ?? false);
  };

  const isStill = !isPlaying && !isDragged && !hasFailed;
  /** Whether a tap anywhere on the video plays or pauses it. */
  const hasSurface = !disabled && !hasFailed && (isStarted || isFullscreen || startsAnywhere);
  // Deferred, so that rendering the control bar delays neither the start of playback nor the rest of the screen.
  const hasBar = useDeferredValue(controls && !disabled && (isFullscreen || (isStarted && !hasFailed)));
  const hasVideo = !coverUrl || isStarted;
  return (
    <View ref={box} collapsable={false} onLayout={props.onLayout} style={[sheet.box, containerStyle]}>
      {coverUrl && !isStarted && (
        <ImageOpti.Background source={{ uri: coverUrl }} format="fullScreen" style={sheet.fill} />
      )}
      {hasVideo && (
        <VideoView
          key={String(hasFailed)}
          ref={videoRef}
          uri={url}
          isPaused={!isPlaying}
          isMuted={muted || isSilent}
          volume={volume}
          isRepeated={repeat}
          fit={resizeMode}
          style={sheet.fill}
          {...playback.events}
          onLoad={load}
        />
      )}
      {hasSurface && (
        <Surface
          isPlaying={isPlaying}
          onPress={() => {
            playback.toggle();
            show();
          }}
        />
      )}
      {displayPlayButton && (disabled || isStill) && (
        <PlayGlyph size={sizePlayButton} onPress={disabled || hasSurface ? undefined : play} />
      )}
      {playback.isBuffering && (
        <View pointerEvents="none" style={sheet.middle}>
          <Loader colorVariable="white" size="large" />
        </View>
      )}
      {hasFailed && !disabled && <Failure onRetry={playback.retry} />}
      {hasBar && (
        <Animated.View
          onFocus={show}
          // In the browser, a click on the seek bar must not also press the card that contains the video.
          onClick={(event) => event.stopPropagation()}
          pointerEvents={isShown ? 'box-none' : 'none'}
          style={[sheet.controls, controlsContainerStyle, { opacity }]}
        >
          <ControlBar
            isPlaying={isPlaying}
            position={position}
            duration={duration}
            onTogglePlay={() => {
              playback.toggle();
              show();
            }}
            onSeek={playback.hold}
            onSeekEnd={(place) => {
              playback.release(place);
              show();
            }}
            isMuted={isSilent}
            onToggleSound={muted ? undefined : () => setSilent(!isSilent)}
            isFullscreen={isFullscreen}
            onToggleFullscreen={props.onToggleFullscreen && (() => props.onToggleFullscreen?.({ position, isPlaying }))}
          />
        </Animated.View>
      )}
    </View>
  );
}

/** Makes the whole video a play/pause button. */
function Surface({ isPlaying, onPress }: { isPlaying: boolean; onPress: () => void }) {
  const t = useLocalize();
  return (
    <Touchable
      accessibilityLabel={t(isPlaying ? 'film_pause' : 'film_play')}
      activeOpacity={1}
      onPress={onPress}
      style={playerStyles.style.fill}
    />
  );
}

function PlayGlyph({ size, onPress }: { size: number; onPress?: () => void }) {
  const t = useLocalize();
  const sheet = playerStyles.style;
  const disc = (
    <View style={[sheet.disc, size > 30 && sheet.largeDisc]}>
      <Icon icon="play" size={size || 10} style={sheet.play} />
    </View>
  );
  return (
    <View pointerEvents={onPress ? 'box-none' : 'none'} style={sheet.middle}>
      {onPress ? (
        <Touchable accessibilityLabel={t('film_play')} hitSlop={10} onPress={onPress}>
          {disc}
        </Touchable>
      ) : (
        disc
      )}
    </View>
  );
}

function Failure({ onRetry }: { onRetry: Playback['retry'] }) {
  const t = useLocalize();
  const sheet = playerStyles.style;
  return (
    <View style={sheet.middle}>
      <Text style={sheet.failure}>{t('film_failed')}</Text>
      <Touchable onPress={onRetry} style={sheet.again}>
        <Text style={sheet.againLabel}>{t('list_retry')}</Text>
      </Touchable>
    </View>
  );
}
