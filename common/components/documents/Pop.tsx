import { type ReactNode, useEffect, useRef } from 'react';
import Animated, { useAnimatedStyle, useReducedMotion, useSharedValue, withSequence, withSpring, withTiming } from 'react-native-reanimated';

/** Lets its content jump when `isOn` turns true before the user's eyes. */
export function Pop({ isOn, children }: { isOn: boolean; children: ReactNode }) {
  const scale = useSharedValue(1);
  const isStill = useReducedMotion();
  const wasOn = useRef(isOn);
  useEffect(() => {
    if (isOn && !wasOn.current && !isStill) scale.set(withSequence(withTiming(1.35, { duration: 110 }), withSpring(1, { damping: 9, stiffness: 260 })));
    wasOn.current = isOn;
  }, [isOn, isStill, scale]);
  const style = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return <Animated.View style={style}>{children}</Animated.View>;
}
