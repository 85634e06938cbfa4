import { useEffect } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import { useAnimatedValue } from '../hooks/useAnimatedValue';
import { cameraStyles } from './Camera.styles';

const fade = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, useNativeDriver });

/** Flashes the screen black when a photo is taken. */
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

/** A ring that briefly marks where the user tapped the camera preview. */
export function FocusRing({ x, y }: { x: number; y: number }) {
  const opacity = useAnimatedValue(0);
  useEffect(() => {
    const ring = Animated.sequence([fade(opacity, 1, 100), fade(opacity, 0, 250)]);
    ring.start();
    return () => ring.stop();
  }, [opacity]);
  return <Animated.View pointerEvents="none" style={[cameraStyles.style.ring, { left: x, top: y, opacity }]} />;
}
