import type { ViewStyle } from 'react-native';

/** For a bar over something that scrolls. Phones need nothing of the kind. */
export const ownLayer: ViewStyle | undefined = undefined;
