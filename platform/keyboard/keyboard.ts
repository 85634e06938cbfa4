/** No-op on native: only the web version adds arrow key navigation. */
export const setUpArrowKeys = () => {};

/** Props for a group of buttons that is navigated with the arrow keys. Only the web needs any. */
export const ARROW_GROUP = {};

/**
 * Props for a button in an `ARROW_GROUP` (a group navigated with the arrow keys). `isTabStop` says whether the Tab key
 * stops on it.
 */
export const arrowGroupItem = (_isTabStop: boolean) => ({});
