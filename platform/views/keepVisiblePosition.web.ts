import type { ViewStyle } from 'react-native';

/** Turns on the browser's scroll anchoring, which `public/index.html` turns off for lists. */
export const keepVisiblePosition = { style: { overflowAnchor: 'auto' } as ViewStyle };
