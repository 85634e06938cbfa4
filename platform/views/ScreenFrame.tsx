import type { ReactNode } from 'react';

/** Around every screen. Phones themselves keep screen readers and keyboards in the screen in front. */
export const ScreenFrame = ({ children }: { isScreenFocused: boolean; children: ReactNode }) => children;
