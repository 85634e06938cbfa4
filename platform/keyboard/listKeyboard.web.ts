/** No keyboard props on the web: the browser manages the on-screen keyboard. */
export const listKeyboard = {};

/**
 * Scrolling does not dismiss the keyboard on the web: "on-drag" would blur a search field at every scroll event, even
 * one caused by new results.
 */
export const keyboardDismissMode = 'none';
