import type { ViewStyle } from 'react-native';

/** Style for a view that handles drags in every direction. Only the web needs one. */
export const noTouchScrollStyle: ViewStyle = {};
