import type { ViewStyle } from 'react-native';

/** Undefined on native. On the web, a style for a view that covers scrolling content, to keep the scrolling smooth. */
export const ownLayer: ViewStyle | undefined = undefined;
