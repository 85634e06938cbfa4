/** How a list of messages meets the keyboard: a tap reaches its rows at once, and a drag pushes the keyboard away. */
export const listKeyboard = { keyboardShouldPersistTaps: 'handled', keyboardDismissMode: 'interactive' } as const;

/** Dragging any other list dismisses the keyboard at once. */
export const keyboardDismissMode = 'on-drag';
