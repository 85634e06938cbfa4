/** A press on a button takes the focus from the field, and a phone's browser then closes its keyboard: here it does not. */
export const keepFocus = { onMouseDown: (event: Event) => event.preventDefault() };
