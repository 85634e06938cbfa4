import { useEffect } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import { useAnimatedValue } from '../hooks/useAnimatedValue';
import { cameraStyles } from './Camera.styles';

const fade = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, useNativeDriver });

/** The screen goes black for a moment when a picture is taken. */
export function useShutter() {
  const opacity = useAnimatedValue(0);
  return {
    opacity,
    blink() {
      opacity.setValue(1);
      fade(opacity, 0, 250).start();
    },
  };
}

/** Shows where the user has touched the picture. */
export function FocusRing({ x, y }: { x: number; y: number }) {
  const opacity = useAnimatedValue(0);
  useEffect(() => {
    const ring = Animated.sequence([fade(opacity, 1, 100), fade(opacity, 0, 250)]);
    ring.start();
    return () => ring.stop();
  }, [opacity]);
  return <Animated.View pointerEvents="none" style={[cameraStyles.style.ring, { left: x, top: y, opacity }]} />;
}
