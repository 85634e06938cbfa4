import type { ViewStyle } from 'react-native';

/** For something inside a scrolling list that can be dragged sideways. Phones need nothing. */
export const dragAside: ViewStyle = {};
