/** No-op on native: only the web version adds arrow key navigation. */
export const setUpArrowKeys = () => {};

/** Props for a group of buttons that is navigated with the arrow keys. Only the web needs any. */
export const ARROW_GROUP = {};

/** Props for one button in a group that is navigated with the arrow keys. The argument says whether Tab stops on it. */
export const arrowGroupItem = (_isTabStop: boolean) => ({});
