/** Runs `action` at once: a touch does not blur a text input before it ends. */
export const afterPress = (action: () => void) => action();
