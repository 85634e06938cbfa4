/** No keyboard props on the web: the browser manages the on-screen keyboard. */
export const listKeyboardProps = {};

/** With "on-drag", the keyboard would close while the user types a search, because new results scroll the list. */
export const keyboardDismissMode = 'none';
