import type { ViewStyle } from 'react-native';

/** Browsers keep every touch on a scrolling list to themselves, unless they are told that they may only scroll. */
export const dragAside = { touchAction: 'pan-y' } as ViewStyle;
