import type { ViewStyle } from 'react-native';

/** Style for a view that overlays scrolling content. Only the web needs one. */
export const ownLayer: ViewStyle | undefined = undefined;
