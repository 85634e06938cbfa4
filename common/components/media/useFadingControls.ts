import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import { useAnimatedValue } from '../hooks/useAnimatedValue';

/** Milliseconds after the last touch in which the controls of a playing film stay. */
const SHOWN = 3000;
const APPEARING = 100;
const LEAVING = 600;

/** Controls that leave by themselves while the film plays, and stay for as long as it stands still. */
export function useFadingControls(isPlaying: boolean) {
  const opacity = useAnimatedValue(0);
  const [touches, setTouches] = useState(0);
  const [isGone, setGone] = useState(true);
  const isShown = !isGone || !isPlaying;

  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: isShown ? 1 : 0,
      duration: isShown ? APPEARING : LEAVING,
      useNativeDriver,
    });
    fade.start();
    return () => fade.stop();
  }, [isShown, opacity]);
  useEffect(() => {
    if (!isPlaying || isGone) return undefined;
    const timer = setTimeout(() => setGone(true), SHOWN);
    return () => clearTimeout(timer);
  }, [isPlaying, isGone, touches]);

  return {
    opacity,
    isShown,
    show() {
      setGone(false);
      setTouches((count) => count + 1);
    },
  };
}
