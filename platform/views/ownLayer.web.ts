import type { ViewStyle } from 'react-native';

/**
 * For what lies over something that scrolls. Browsers paint several such parts into one layer as large as the window, and then
 * ask the app's script at every touch what lies below it: the scrolling waits for the script, and so does each of its frames.
 */
export const ownLayer: ViewStyle | undefined = { willChange: 'transform' } as ViewStyle;
