import { useState } from 'react';
import { Animated } from 'react-native';

/** An animated value that lives as long as the component. React Native's own hook of this name is missing in the browser. */
export const useAnimatedValue = (initial: number): Animated.Value => useState(() => new Animated.Value(initial))[0];
