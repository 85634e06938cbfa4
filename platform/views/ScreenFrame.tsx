import type { ReactNode } from 'react';

/** Wraps every screen. No-op on native, where the system keeps focus inside the active screen. */
export const ScreenFrame = ({ children }: { isScreenFocused: boolean; children: ReactNode }) => children;
