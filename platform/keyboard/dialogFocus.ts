import type { ViewInstance } from 'react-native';

/** Phones lead screen readers into what opens by themselves. */
export const followDialogs = () => {};

/** For a part of the screen that opens: the keyboard goes on in it, and back where it was when the part closes. */
export const enterPart = (_part: ViewInstance | null): (() => void) | undefined => undefined;

/** For the field that a screen is about: whoever has opened the screen by a key starts in it. */
export const startIn = (_field: { focus(): void } | null) => {};

/** From a list that never ends to the app's tabs. */
export const goToTabs = () => {};

/** Milliseconds that a modal takes to fade out. */
const FADE = 300;

/** Calls back once the closing modal has released the focus. Returns the function that cancels. */
export function afterModalCloses(callback: () => void) {
  const timer = setTimeout(callback, FADE);
  return () => clearTimeout(timer);
}
