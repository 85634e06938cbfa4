import type { ViewStyle } from 'react-native';

/** For something that follows a finger in every direction, wherever it stands. Phones need nothing. */
export const touchOnly: ViewStyle = {};
