import { useEffect } from 'react';
import { Modal, StyleSheet, useWindowDimensions } from 'react-native';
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
import { cardStyles } from './card.styles';

export type Box = { left: number; top: number; width: number; height: number };

type Props = {
  picture?: string | null;
  /** Where the card stands. */
  start: Box;
  /** The picture fills the screen: what lies below can be changed. */
  onCovered: () => void;
  onEnd: () => void;
};

const DURATION = 2000;
/** It appears, grows, stays, and fades away. */
const STEPS = [0, 0.075, 0.175, 0.925, 1];

/** A copy of a card's picture that grows until it fills the screen, and fades over what has opened below. */
export function GrowingCover({ picture, start: { left, top, width, height }, onCovered, onEnd }: Props) {
  const window = useWindowDimensions();
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(withTiming(1, { duration: DURATION, easing: Easing.inOut(Easing.quad) }, () => scheduleOnRN(onEnd)));
    // It runs once; whoever shows it again makes a new one.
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
