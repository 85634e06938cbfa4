import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Modal } from '@/platform/views/Modal';
import { cardStyles } from './card.styles';

export type Box = { left: number; top: number; width: number; height: number };

type Props = {
  picture?: string | null;
  /** The pressed card's position and size in the window, from which the image grows. */
  start: Box;
  /** Called once the image fills the screen, so that the caller can navigate while the image hides the transition. */
  onCovered: () => void;
  onEnd: () => void;
};

const DURATION_MS = 2000;
/** The animation's keyframes: fade in, grow, hold, fade out. */
const STEPS = [0, 0.075, 0.175, 0.925, 1];

/** A transition: a copy of a card's image grows to full screen, then fades out to reveal the next screen. */
export function GrowingCover({ picture, start: { left, top, width, height }, onCovered, onEnd }: Props) {
  const window = useWindowDimensions();
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(
      withTiming(1, { duration: DURATION_MS, easing: Easing.inOut(Easing.quad) }, () => scheduleOnRN(onEnd)),
    );
    // The animation runs once, on mount. Remount the component to replay it.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
  useAnimatedReaction(
    () => progress.get() >= STEPS[2]!,
    (isCovered, before) => {
      if (isCovered && before === false) scheduleOnRN(onCovered);
    },
  );
  const grown = useAnimatedStyle(() => {
    const at = (values: number[]) => interpolate(progress.get(), STEPS, values);
    return {
      opacity: at([0, 1, 1, 1, 0]),
      left: at([left, left, 0, 0, 0]),
      top: at([top, top, 0, 0, 0]),
      width: at([width, width, window.width, window.width, window.width]),
      height: at([height, height, window.height, window.height, window.height]),
      borderRadius: at([20, 20, 0, 0, 0]),
    };
  });
  return (
    <Modal transparent animationType="none" statusBarTranslucent navigationBarTranslucent onRequestClose={() => {}}>
      <Animated.View style={[cardStyles.style.growing, grown]}>
        {picture ? (
          <ImageOpti source={{ uri: picture }} format="card" disableProgressive style={StyleSheet.absoluteFill} />
        ) : null}
      </Animated.View>
    </Modal>
  );
}
