import type { ViewStyle } from 'react-native';

/** Browsers would take a moving finger for scrolling. */
export const touchOnly = { touchAction: 'none' } as ViewStyle;
