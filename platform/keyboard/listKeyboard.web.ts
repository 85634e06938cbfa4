/** No keyboard props on the web: the browser manages the on-screen keyboard. */
export const listKeyboard = {};

/** "on-drag" would blur the search field at every scroll event, also when new results move the list. */
export const keyboardDismissMode = 'none';
