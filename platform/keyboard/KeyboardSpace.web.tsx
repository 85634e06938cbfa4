/** No spacer on the web: the browser makes space for the on-screen keyboard itself. */
export const KeyboardSpace = (_props: { inset: number }) => null;
export const AndroidKeyboardSpace = () => null;
