import { useState } from 'react';
import { Animated } from 'react-native';

/** An `Animated.Value` that is stable across renders. React Native's own hook is not available in the browser. */
export const useAnimatedValue = (initial: number): Animated.Value => useState(() => new Animated.Value(initial))[0];
