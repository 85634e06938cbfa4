/** No-op on native: only the web version adds arrow key navigation. */
export const setUpArrowKeys = () => {};

/** Props for a large group of buttons, such as a calendar. Only the web needs any. */
export const ARROW_GROUP = {};

/** Props for one button of an `ARROW_GROUP`. The argument tells whether the Tab key stops on the button. */
export const arrowGroupItem = (_isTabStop: boolean) => ({});
