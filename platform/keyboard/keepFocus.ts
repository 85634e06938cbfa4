/** Properties of a button beside a text field that leaves the keyboard open. Phones do that by themselves. */
export const keepFocus = {};
