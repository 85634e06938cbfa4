import type { ViewStyle } from 'react-native';

/** Limits the browser to vertical scrolling, so that horizontal swipes inside a list reach the app. */
export const horizontalSwipeStyle = { touchAction: 'pan-y' } as ViewStyle;
