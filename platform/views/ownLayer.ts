import type { ViewStyle } from 'react-native';

/** For what lies over something that scrolls. Phones need nothing of the kind. */
export const ownLayer: ViewStyle | undefined = undefined;
