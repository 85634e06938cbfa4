/** Stops a button press from blurring the text input, which would close the keyboard in a mobile browser. */
export const keepFocus = { onMouseDown: (event: Event) => event.preventDefault() };
