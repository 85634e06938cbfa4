import type { ViewStyle } from 'react-native';

/** Stops the browser from treating a touch drag on the view as scrolling. */
export const noTouchScrollStyle = { touchAction: 'none' } as ViewStyle;
