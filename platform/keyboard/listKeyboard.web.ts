/** No keyboard props on the web: the browser manages the on-screen keyboard. */
export const listKeyboard = {};

/** With "on-drag", the browser would close the keyboard whenever new search results make the list scroll. */
export const keyboardDismissMode = 'none';
