export const useNativeDriver = false;

/** With "hidden", the browser would scroll the view when a child gets the focus while it is still sliding in. */
export const SLIDE_OVERFLOW = 'clip';
