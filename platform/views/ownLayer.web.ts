import type { ViewStyle } from 'react-native';

/**
 * Gives a view that overlays scrolling content its own compositor layer. Without it, the browser cannot scroll that
 * content while JavaScript is busy.
 */
export const ownLayer: ViewStyle | undefined = { willChange: 'transform' } as ViewStyle;
