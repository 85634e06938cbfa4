import type { ViewInstance } from 'react-native';

/** No-op on native: the system moves screen reader focus into a modal that opens. */
export const setUpModalFocus = () => {};

/** Moves keyboard focus into a panel that opens, and restores it when the panel closes. No-op on native. */
export const focusPanel = (_panel: ViewInstance | null): (() => void) | undefined => undefined;

/** Focuses a screen's main input if the user is navigating by keyboard. No-op on native. */
export const focusForKeyboardUser = (_field: { focus(): void } | null) => {};

/** Moves keyboard focus from an infinite list to the tab bar, which the Tab key would never reach. No-op on native. */
export const focusTabBar = () => {};

/** How long a modal takes to fade out. */
const MODAL_FADE_MS = 300;

/** Calls `callback` once the closing modal has released the focus. Returns a function that cancels the call. */
export function afterModalCloses(callback: () => void) {
  const timer = setTimeout(callback, MODAL_FADE_MS);
  return () => clearTimeout(timer);
}
