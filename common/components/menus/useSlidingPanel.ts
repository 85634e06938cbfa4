import { useState } from 'react';
import { Animated } from 'react-native';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useNativeDriver } from '@/platform/views/animation';

const DURATION_MS = 350;

/** Animates a panel that slides in from the right. `isShown` stays true until the panel has fully closed. */
export function useSlidingPanel(width: number) {
  const [isShown, setShown] = useState(false);
  const offset = useAnimatedValue(width);
  const backdropOpacity = useAnimatedValue(0);
  const panelOpacity = useAnimatedValue(1);
  const move = (value: Animated.Value, toValue: number) =>
    Animated.timing(value, { toValue, duration: DURATION_MS, useNativeDriver });

  return {
    isShown,
    offset,
    backdropOpacity,
    panelOpacity,
    open() {
      offset.setValue(width);
      panelOpacity.setValue(1);
      setShown(true);
      Animated.parallel([move(offset, 0), move(backdropOpacity, 1)]).start();
    },
    slideAway: () =>
      Animated.parallel([move(backdropOpacity, 0), move(offset, width)]).start(
        ({ finished }) => finished && setShown(false),
      ),
    fadeAway: () =>
      Animated.parallel([move(backdropOpacity, 0), move(panelOpacity, 0)]).start(
        ({ finished }) => finished && setShown(false),
      ),
  };
}
