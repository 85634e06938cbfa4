/** A browser sees to its keyboard by itself. */
export const listKeyboard = {};

/** "on-drag" would blur the search field at every scroll event, also when new results move the list. */
export const keyboardDismissMode = 'none';
