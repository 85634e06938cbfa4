import { useRef, useState } from 'react';
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import { LightStatusBar } from '../page/LightStatusBar';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import { BasicPlayer, type BasicPlayerProps, type PlayerHandle } from './BasicPlayer';
import { LayoutFullscreenPlayer } from './LayoutFullscreenPlayer';
import { playerStyles } from './player.styles';
import { TurnContext } from './SeekBar';
import { TURNS, useHeld, useTurnedBox } from './turn';
import type { Moment } from './usePlayback';

export type VideoPlayerProps = Omit<
  BasicPlayerProps,
  'startAt' | 'isFullscreen' | 'onToggleFullscreen' | 'onShape' | 'ref'
> & {
  /**
   * How it fills the screen: "modal" over everything, "absolute" in its place, also when the phone is turned to its side,
   * "none" not at all.
   */
  fullscreenType?: 'modal' | 'absolute' | 'none';
  /** Only the phone's turning fills the screen, no button. */
  noFullscreen?: boolean;
};

/** A film, wherever one is shown. Only one plays at a time in the whole app. */
export const VideoPlayer = ({ fullscreenType = 'modal', noFullscreen = false, ...props }: VideoPlayerProps) =>
  fullscreenType === 'absolute' ? (
    <LayoutFullscreenPlayer {...props} noFullscreen={noFullscreen} />
  ) : (
    <ModalPlayer {...props} hasButton={fullscreenType === 'modal' && !noFullscreen} />
  );

/** The film goes on where it stands, whichever way the user changes between the two sizes. */
function ModalPlayer({
  hasButton,
  containerStyle = StyleSheet.absoluteFill,
  ...props
}: BasicPlayerProps & { hasButton: boolean }) {
  const inline = useRef<PlayerHandle>(null);
  const [opened, setOpened] = useState<Moment>();
  return (
    <>
      <BasicPlayer
        {...props}
        ref={inline}
        containerStyle={containerStyle}
        onToggleFullscreen={hasButton ? setOpened : undefined}
      />
      {opened && (
        <FullScreenFilm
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

type FullScreenProps = BasicPlayerProps & { moment: Moment; onClose: (moment: Moment) => void };

function FullScreenFilm({ moment, onClose, ...props }: FullScreenProps) {
  const player = useRef<PlayerHandle>(null);
  useCloseOnBlur(() => onClose({ ...(player.current?.moment() ?? moment), isPlaying: false }));
  const [isUpright, setUpright] = useState(false);
  const held = useHeld();
  const window = useWindowDimensions();
  const isWide = window.width > window.height;
  // A wide film lies on its side at once, as large as it can be; a browser's window may be wide itself.
  const turn = held && held !== 'PORTRAIT' ? TURNS[held] : isUpright || isWide ? 0 : 90;
  const { box, insets } = useTurnedBox(turn);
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
        <TurnContext value={turn}>
          <BasicPlayer
            {...props}
            ref={player}
            coverUrl={undefined}
            muted={false}
            paused={!moment.isPlaying}
            startAt={moment.position}
            isFullscreen
            onToggleFullscreen={onClose}
            onShape={setUpright}
            onLayout={undefined}
            containerStyle={box}
            controlsContainerStyle={{
              paddingLeft: insets.left + 10,
              paddingRight: insets.right + 10,
              paddingBottom: insets.bottom + 10,
            }}
          />
        </TurnContext>
      </View>
    </Modal>
  );
}
