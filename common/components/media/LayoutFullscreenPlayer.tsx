import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import { onDeviceOrientation } from '@/platform/system/deviceOrientation';
import type { DeviceOrientation } from '@/platform/system/toOrientation';
import { useAppDispatch } from '@/src/state/storeHooks';
import { LightStatusBar } from '../page/LightStatusBar';
import { useIsScreenFocused } from '../hooks/useIsScreenFocused';
import { BasicPlayer, type BasicPlayerProps } from './BasicPlayer';
import { isOnScreen } from './isOnScreen';
import { playerStyles } from './player.styles';
import { RotationContext } from './SeekBar';
import { isSideways, type Rotation, ROTATIONS, useRotatedBox } from './rotation';

/** A video player that enters full screen without a modal, also when the phone is turned sideways. */
export function LayoutFullscreenPlayer({
  noFullscreen,
  containerStyle = StyleSheet.absoluteFill,
  repeat = false,
  sizePlayButton = 50,
  ...props
}: BasicPlayerProps & { noFullscreen: boolean }) {
  const dispatch = useAppDispatch();
  const place = useRef<ViewInstance>(null);
  const isScreenFocused = useIsScreenFocused();
  const [isFull, setFull] = useState(false);
  const [turn, setTurn] = useState<Rotation>(90);
  const { box, insets } = useRotatedBox(isFull ? turn : 0);

  const follow = useEffectEvent(async (held: DeviceOrientation) => {
    const wanted = ROTATIONS[held];
    if (!isSideways(wanted)) return setFull(false);
    if (isFull || !(await isOnScreen(place.current))) return;
    setTurn(wanted);
    setFull(true);
  });
  useEffect(() => (isScreenFocused ? onDeviceOrientation((held) => void follow(held)) : undefined), [isScreenFocused]);
  if (!isScreenFocused && isFull) setFull(false);
  useEffect(() => {
    if (!isFull) return undefined;
    dispatch(mediaPlayer.actions.setFullscreen(true));
    return () => dispatch(mediaPlayer.actions.setFullscreen(false));
  }, [isFull, dispatch]);

  return (
    <View ref={place} collapsable={false} style={isFull ? styles.full : containerStyle}>
      {isFull && <LightStatusBar />}
      <View style={isFull ? box : StyleSheet.absoluteFill}>
        <RotationContext value={isFull ? turn : 0}>
          <BasicPlayer
            {...props}
            repeat={repeat}
            sizePlayButton={sizePlayButton}
            startsAnywhere
            // Full screen is landscape, where "cover" would crop most of a portrait video.
            resizeMode={isFull ? 'contain' : props.resizeMode}
            containerStyle={playerStyles.style.fill}
            isFullscreen={isFull}
            onToggleFullscreen={noFullscreen ? undefined : () => setFull(!isFull)}
            controlsContainerStyle={
              isFull
                ? { paddingLeft: insets.left + 10, paddingRight: insets.right + 10, paddingBottom: insets.bottom + 10 }
                : props.controlsContainerStyle
            }
          />
        </RotationContext>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  full: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, zIndex: 10_000, backgroundColor: 'black' },
});
