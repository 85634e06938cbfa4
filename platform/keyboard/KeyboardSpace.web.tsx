/** A browser makes room for its keyboard by itself. */
export const KeyboardSpace = (_props: { inset: number }) => null;
export const AndroidKeyboardSpace = () => null;
