import type { ViewStyle } from 'react-native';

/**
 * Gives a view that overlays scrolling content its own compositor layer. Otherwise the browser merges such views into
 * one window-sized layer, has to hit-test every touch on the main thread, and so cannot scroll while JavaScript is
 * busy.
 */
export const ownLayer: ViewStyle | undefined = { willChange: 'transform' } as ViewStyle;
