import { type ReactNode, type Ref, useEffect } from 'react';
import type { StyleProp, ViewInstance, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

type Props = {
  isReady?: boolean;
  delay: number;
  ref?: Ref<ViewInstance>;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Fades and slides its children in from below, `delay` milliseconds after `isReady` becomes true. */
export function FadeInUpView({ isReady = true, delay, ref, style, children }: Props) {
  const shown = useSharedValue(0);
  useEffect(() => {
    if (isReady) shown.set(withDelay(delay, withTiming(1, { duration: 500 })));
  }, [isReady, delay, shown]);
  const rising = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ translateY: (1 - shown.get()) * 20 }],
  }));
  return (
    <Animated.View ref={ref} style={[style, rising]}>
      {children}
    </Animated.View>
  );
}
