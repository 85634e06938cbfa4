/** No keyboard props on the web: the browser manages the on-screen keyboard. */
export const listKeyboard = {};

/** Not "on-drag", because the browser would close the keyboard whenever new search results scroll the list. */
export const keyboardDismissMode = 'none';
