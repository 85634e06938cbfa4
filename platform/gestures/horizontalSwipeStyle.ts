import type { ViewStyle } from 'react-native';

/** Style for a horizontally swipeable view inside a scrolling list. Only the web needs one. */
export const horizontalSwipeStyle: ViewStyle = {};
