import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { minutesAndSeconds } from '@/src/core/dates';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { controlBarStyles } from './ControlBar.styles';
import { SeekBar } from './SeekBar';

type Props = {
  isPlaying: boolean;
  /** In seconds, like `duration`. */
  position: number;
  duration: number;
  onTogglePlay: () => void;
  /** `onSeek` is called while the user drags the seek bar, and `onSeekEnd` on release. */
  onSeek: (position: number) => void;
  onSeekEnd: (position: number) => void;
  isMuted?: boolean;
  /** The sound button is shown only when this handler is set. */
  onToggleSound?: () => void;
  isFullscreen?: boolean;
  /** The full-screen button is shown only when this handler is set. */
  onToggleFullscreen?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The video controls: play/pause, time, seek bar, sound and full screen. */
export function ControlBar(props: Props) {
  const {
    isPlaying,
    position,
    duration,
    onTogglePlay,
    onSeek,
    onSeekEnd,
    isMuted,
    onToggleSound,
    isFullscreen,
    onToggleFullscreen,
    containerStyle,
  } = props;
  const t = useLocalize();
  const sheet = controlBarStyles.style;
  const time = [position, duration].map((seconds) => minutesAndSeconds(seconds * 1000)).join(' / ');
  return (
    <View style={[sheet.bar, containerStyle]}>
      {/* Not in the tab order: the video surface is already a focusable play/pause button. */}
      <Button
        icon={isPlaying ? 'pause' : 'play'}
        label={t(isPlaying ? 'film_pause' : 'film_play')}
        tabIndex={-1}
        onPress={onTogglePlay}
      />
      <Text numberOfLines={1} allowFontScaling={false} style={sheet.time}>
        {time}
      </Text>
      <SeekBar
        label={t('film_place')}
        value={duration > 0 ? Math.min(position / duration, 1) : 0}
        spokenValue={time}
        onChange={(share) => onSeek(share * duration)}
        onRelease={(share) => onSeekEnd(share * duration)}
      />
      {onToggleSound && (
        <Button
          icon={isMuted ? 'muted' : 'unmuted'}
          label={t(isMuted ? 'film_sound_on' : 'film_sound_off')}
          onPress={onToggleSound}
        />
      )}
      {onToggleFullscreen && (
        <Button
          icon={isFullscreen ? 'resize-down' : 'resize-full'}
          label={t(isFullscreen ? 'film_smaller' : 'film_full_screen')}
          onPress={onToggleFullscreen}
        />
      )}
    </View>
  );
}

const Button = ({
  icon,
  label,
  tabIndex,
  onPress,
}: {
  icon: IconName;
  label: string;
  tabIndex?: -1;
  onPress: () => void;
}) => (
  <Touchable accessibilityLabel={label} tabIndex={tabIndex} onPress={onPress} style={controlBarStyles.style.button}>
    <Icon icon={icon} size={18} style={controlBarStyles.style.glyph} />
  </Touchable>
);
