import { type Ref, useDeferredValue, useImperativeHandle, useState } from 'react';
import { Animated, type LayoutChangeEvent, type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { VideoView } from '@/platform/media/VideoView';
import { useLocalize } from '../connected';
import { Icon } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { Loader } from '../page/Loader';
import { Touchable } from '../buttons/Touchable';
import { ControlBar } from './ControlBar';
import { playerStyles } from './player.styles';
import { useFadingControls } from './useFadingControls';
import { type Moment, type Playback, usePlayback } from './usePlayback';

export type PlayerHandle = {
  /** Where the film stands now. */
  moment(): Moment;
  /** Goes on at a place where another player has left the film. */
  resume(moment: Moment): void;
};

export type BasicPlayerProps = {
  url: string;
  /** Whether it stands still at first, and again when this changes; in between the user decides. */
  paused?: boolean;
  /** Silent, and without a button for the sound. */
  muted?: boolean;
  volume?: number;
  resizeMode?: 'contain' | 'cover';
  /** Begins again at its end. */
  repeat?: boolean;
  /** False for a film without the bar at its lower edge. */
  controls?: boolean;
  /** Shown until the film begins; the film itself is loaded only then. */
  coverUrl?: string;
  /** A still preview: touches go to what is around it. */
  disabled?: boolean;
  displayPlayButton?: boolean;
  /** A tap anywhere begins it, not only one on the play button. */
  startsAnywhere?: boolean;
  sizePlayButton?: number;
  containerStyle?: StyleProp<ViewStyle>;
  controlsContainerStyle?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** Where it begins, in seconds. */
  startAt?: number;
  isFullscreen?: boolean;
  /** Without it there is no button to fill the screen. */
  onToggleFullscreen?: (moment: Moment) => void;
  /** Whether its pictures are higher than wide, once that is known. */
  onShape?: (isUpright: boolean) => void;
  ref?: Ref<PlayerHandle>;
};

/** One film with its controls, filling the box that it is given. */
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
  const { film, box, isPlaying, isStarted, isDragged, hasFailed, duration, position } = playback;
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
    if (props.onShape) props.onShape((await film.current?.isUpright()) ?? false);
  };

  const isStill = !isPlaying && !isDragged && !hasFailed;
  /** Full screen, the bar is also the way out. */
  const hasSurface = !disabled && !hasFailed && (isStarted || isFullscreen || startsAnywhere);
  // The film begins first: its bar is drawn in small steps, and nothing else on the page waits for it.
  const hasBar = useDeferredValue(controls && !disabled && (isFullscreen || (isStarted && !hasFailed)));
  const hasFilm = !coverUrl || isStarted;
  return (
    <View ref={box} collapsable={false} onLayout={props.onLayout} style={[sheet.box, containerStyle]}>
      {coverUrl && !isStarted && (
        <ImageOpti.Background source={{ uri: coverUrl }} format="fullScreen" style={sheet.fill} />
      )}
      {hasFilm && (
        <VideoView
          key={String(hasFailed)}
          ref={film}
          address={url}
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
          // In the browser a click on the seek bar would also press a card around the player, even from the full-screen modal.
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

/** The whole film is a button: it plays, or stands still. */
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
