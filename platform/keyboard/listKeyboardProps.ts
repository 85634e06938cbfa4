/** Keyboard props for message lists: taps reach the rows while the keyboard is open, and dragging dismisses it. */
export const listKeyboardProps = { keyboardShouldPersistTaps: 'handled', keyboardDismissMode: 'interactive' } as const;

/** For lists other than message lists: dragging dismisses the keyboard at once. */
export const keyboardDismissMode = 'on-drag';
