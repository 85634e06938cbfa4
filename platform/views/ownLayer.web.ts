import type { ViewStyle } from 'react-native';

/**
 * Gives a view that overlays scrolling content its own compositor layer. Otherwise the browser merges such views into
 * one window-sized layer and hit-tests every touch on the main thread, so scrolling waits for JavaScript.
 */
export const ownLayer: ViewStyle | undefined = { willChange: 'transform' } as ViewStyle;
