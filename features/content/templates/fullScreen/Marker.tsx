/*
 * Draws a button from two layers that are animated separately: a halo that changes size and a disc
 * that turns with its icon. Effects write the shared values when the props or the page change, and
 * the animated styles read them without rendering again.
 */
import { useEffect } from 'react';
import Animated, {
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { Icon } from '@/common/components/icons/Icon';
import { useIsCurrentPage } from '@/common/components/player/PageSlot';
import { Touchable } from '@/common/components/buttons/Touchable';
import { fullScreenStyles } from './fullScreen.styles';

/** A pulsing marker on an image. Its plus icon rotates into a cross while its popover is open. */
export function Marker({ label, isOpen, onPress }: { label: string; isOpen: boolean; onPress: () => void }) {
  const canMove = !useReducedMotion();
  // The hook stands before `&&` so that it runs on every render, as hooks must.
  const isPulsing = useIsCurrentPage() && canMove;
  const pulse = useSharedValue(1);
  const turn = useSharedValue(0);
  // Grows to 1.2 in 1.5 seconds and shrinks back in the same time, without end. Assigning 1
  // cancels the repetition and restores the normal size.
  useEffect(() => {
    pulse.set(isPulsing ? withRepeat(withTiming(1.2, { duration: 1500 }), -1, true) : 1);
  }, [isPulsing, pulse]);
  useEffect(() => {
    turn.set(withTiming(isOpen ? -45 : 0, { duration: 100 }));
  }, [isOpen, turn]);
  const halo = useAnimatedStyle(() => ({ transform: [{ scale: pulse.get() }] }));
  const glyph = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get()}deg` }] }));
  const sheet = fullScreenStyles.style;
  return (
    <Touchable
      accessibilityLabel={label}
      aria-expanded={isOpen}
      activeOpacity={1}
      onPress={onPress}
      style={sheet.marker}
    >
      <Animated.View style={[sheet.halo, halo]} />
      <Animated.View style={[sheet.disc, glyph]}>
        <Icon icon="plus" size={15} style={sheet.white} />
      </Animated.View>
    </Touchable>
  );
}
