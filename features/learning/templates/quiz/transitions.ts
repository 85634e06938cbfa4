import { SlideInRight, SlideOutLeft } from 'react-native-reanimated';

/** The enter and exit animations of a game's slides. */
export const coming = SlideInRight.duration(350);
export const going = SlideOutLeft.duration(350);
