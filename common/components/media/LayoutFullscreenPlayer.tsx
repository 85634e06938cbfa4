import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import { onDeviceOrientation } from '@/platform/system/deviceOrientation';
import type { Held } from '@/platform/system/held';
import { useAppDispatch } from '../connected';
import { LightStatusBar } from '../page/LightStatusBar';
import { useIsScreenFocused } from '../hooks/useIsScreenFocused';
import { BasicPlayer, type BasicPlayerProps } from './BasicPlayer';
import { isOnScreen } from './isOnScreen';
import { playerStyles } from './player.styles';
import { TurnContext } from './SeekBar';
import { isSideways, type Turn, TURNS, useTurnedBox } from './turn';

/**
 * A film that fills the screen in its place, by its button or when the phone is turned to its side. What lies over the
 * page makes way meanwhile: it follows `isFullscreen` of the store, which ends with this player's screen.
 */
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
  const [turn, setTurn] = useState<Turn>(90);
  const { box, insets } = useTurnedBox(isFull ? turn : 0);

  const follow = useEffectEvent(async (held: Held) => {
    const wanted = TURNS[held];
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
        <TurnContext value={isFull ? turn : 0}>
          <BasicPlayer
            {...props}
            repeat={repeat}
            sizePlayButton={sizePlayButton}
            startsAnywhere
            // On its side the screen shows the whole film: one that is higher than wide would lose most of itself.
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
        </TurnContext>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  full: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, zIndex: 10_000, backgroundColor: 'black' },
});
