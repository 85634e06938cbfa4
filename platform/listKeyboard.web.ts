/** A browser sees to its keyboard by itself. */
export const listKeyboard = {};
