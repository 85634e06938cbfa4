/** Props for a button next to a text input, so that pressing the button keeps the keyboard open. Empty on native. */
export const keepFocus = {};
