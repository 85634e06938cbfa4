/*
 * Starts with a plain `View` and swaps it for an animated one after the first change of `isOn`.
 * The swap is permanent and remounts the children, so state inside them is lost once.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';

/** Bounces its children when `isOn` turns true. Creates the animation only once `isOn` changes, to keep lists fast. */
export function Pop({ isOn, children }: { isOn: boolean; children: ReactNode }) {
  const [atFirst] = useState(isOn);
  const [hasChanged, setChanged] = useState(false);
  // Setting state while rendering makes React render again at once; `!hasChanged` prevents an
  // endless loop.
  if (isOn !== atFirst && !hasChanged) setChanged(true);
  return hasChanged ? <Jump isOn={isOn}>{children}</Jump> : <View>{children}</View>;
}

function Jump({ isOn, children }: { isOn: boolean; children: ReactNode }) {
  const scale = useSharedValue(1);
  const isStill = useReducedMotion();
  // Also runs when `Jump` mounts, which is how the very first change to true gets its bounce.
  useEffect(() => {
    if (isOn && !isStill)
      scale.set(withSequence(withTiming(1.35, { duration: 110 }), withSpring(1, { damping: 9, stiffness: 260 })));
  }, [isOn, isStill, scale]);
  const style = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return <Animated.View style={style}>{children}</Animated.View>;
}
