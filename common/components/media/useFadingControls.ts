import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import { useAnimatedValue } from '../hooks/useAnimatedValue';

/** How long the controls stay visible after the last touch while the video plays. */
const HIDE_DELAY_MS = 3000;
const FADE_IN_MS = 100;
const FADE_OUT_MS = 600;

/** Fades out the video controls during playback, and keeps them visible while the video is paused. */
export function useFadingControls(isPlaying: boolean) {
  const opacity = useAnimatedValue(0);
  const [touches, setTouches] = useState(0);
  const [isGone, setGone] = useState(true);
  const isShown = !isGone || !isPlaying;

  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: isShown ? 1 : 0,
      duration: isShown ? FADE_IN_MS : FADE_OUT_MS,
      useNativeDriver,
    });
    fade.start();
    return () => fade.stop();
  }, [isShown, opacity]);
  useEffect(() => {
    if (!isPlaying || isGone) return undefined;
    const timer = setTimeout(() => setGone(true), HIDE_DELAY_MS);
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
