/** Props for a button next to a text input, so that pressing it keeps the keyboard open. Only the web needs any. */
export const keepFocus = {};
