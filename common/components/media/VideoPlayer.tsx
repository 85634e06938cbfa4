import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Modal } from '@/platform/views/Modal';
import { LightStatusBar } from '../page/LightStatusBar';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import { BasicPlayer, type BasicPlayerProps, type PlayerHandle } from './BasicPlayer';
import { LayoutFullscreenPlayer } from './LayoutFullscreenPlayer';
import { playerStyles } from './player.styles';
import { RotationContext } from './SeekBar';
import { ROTATIONS, useDeviceOrientation, useRotatedBox } from './rotation';
import type { PlaybackState } from './usePlayback';

export type VideoPlayerProps = Omit<
  BasicPlayerProps,
  'startAt' | 'isFullscreen' | 'onToggleFullscreen' | 'onOrientation' | 'ref'
> & {
  /** "modal" shows the full-screen video in a modal, "absolute" enlarges it in place, and "none" has no full screen. */
  fullscreenType?: 'modal' | 'absolute' | 'none';
  /** Hides the full-screen button. With `fullscreenType` "absolute", turning the phone still enlarges the video. */
  noFullscreen?: boolean;
};

/** The app's video player. Only one video plays at a time in the whole app. */
export const VideoPlayer = ({ fullscreenType = 'modal', noFullscreen = false, ...props }: VideoPlayerProps) =>
  fullscreenType === 'absolute' ? (
    <LayoutFullscreenPlayer {...props} noFullscreen={noFullscreen} />
  ) : (
    <ModalPlayer {...props} hasButton={fullscreenType === 'modal' && !noFullscreen} />
  );

/** An inline player with a full-screen modal. The playback position carries over in both directions. */
function ModalPlayer({
  hasButton,
  containerStyle = StyleSheet.absoluteFill,
  ...props
}: BasicPlayerProps & { hasButton: boolean }) {
  const inline = useRef<PlayerHandle>(null);
  const [opened, setOpened] = useState<PlaybackState>();
  return (
    <>
      <BasicPlayer
        {...props}
        ref={inline}
        containerStyle={containerStyle}
        onToggleFullscreen={hasButton ? setOpened : undefined}
      />
      {opened && (
        <FullScreenVideo
          {...props}
          moment={opened}
          onClose={(moment) => {
            setOpened(undefined);
            inline.current?.resume(moment);
          }}
        />
      )}
    </>
  );
}

type FullScreenProps = BasicPlayerProps & { moment: PlaybackState; onClose: (moment: PlaybackState) => void };

function FullScreenVideo({ moment, onClose, ...props }: FullScreenProps) {
  const player = useRef<PlayerHandle>(null);
  useCloseOnBlur(() => onClose({ ...(player.current?.moment() ?? moment), isPlaying: false }));
  const [isUpright, setUpright] = useState(false);
  const held = useDeviceOrientation();
  const window = useWindowDimensions();
  const isWide = window.width > window.height;
  // On a phone held sideways, rotate the video with the phone. On an upright phone, rotate only a landscape video.
  const turn = held && held !== 'PORTRAIT' ? ROTATIONS[held] : isUpright || isWide ? 0 : 90;
  const { box, insets } = useRotatedBox(turn);
  return (
    <Modal
      visible
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={() => onClose(player.current?.moment() ?? moment)}
    >
      <LightStatusBar />
      <View style={playerStyles.style.modal}>
        <RotationContext value={turn}>
          <BasicPlayer
            {...props}
            ref={player}
            coverUrl={undefined}
            muted={false}
            paused={!moment.isPlaying}
            startAt={moment.position}
            isFullscreen
            onToggleFullscreen={onClose}
            onOrientation={setUpright}
            onLayout={undefined}
            containerStyle={box}
            controlsContainerStyle={{
              paddingLeft: insets.left + 10,
              paddingRight: insets.right + 10,
              paddingBottom: insets.bottom + 10,
            }}
          />
        </RotationContext>
      </View>
    </Modal>
  );
}
