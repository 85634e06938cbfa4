import { SlideInRight, SlideOutLeft } from 'react-native-reanimated';

/** How one slide of a game takes the place of another. */
export const coming = SlideInRight.duration(350);
export const going = SlideOutLeft.duration(350);
