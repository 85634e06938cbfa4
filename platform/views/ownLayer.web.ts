import type { ViewStyle } from 'react-native';

/** For a view above scrolling content: without its own layer, scrolling would stop while JavaScript is busy. */
export const ownLayer: ViewStyle | undefined = { willChange: 'transform' } as ViewStyle;
