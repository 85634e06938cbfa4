import type { ViewStyle } from 'react-native';

/** Style for a view that covers scrolling content. Keeps the scrolling smooth while JavaScript is busy. */
export const compositingLayerStyle: ViewStyle | undefined = { willChange: 'transform' } as ViewStyle;
