import { SlideInRight, SlideOutLeft } from 'react-native-reanimated';

/** The enter and exit animations of a game's slides. */
export const slideIn = SlideInRight.duration(350);
export const slideOut = SlideOutLeft.duration(350);
