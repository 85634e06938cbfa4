/** No-op on native: only the web version adds arrow key navigation. */
export const setUpArrowKeys = () => {};

/** Props for a large group of buttons, such as a calendar. Empty on native. */
export const ARROW_GROUP = {};

/** Props for one button in a group with arrow key navigation (`ARROW_GROUP`). Empty on native. */
export const arrowGroupItem = (_isTabStop: boolean) => ({});
