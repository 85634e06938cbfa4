import type { ViewStyle } from 'react-native';

/** Style for a view that covers scrolling content. On the web it keeps scrolling smooth; native needs no style. */
export const compositingLayerStyle: ViewStyle | undefined = undefined;
