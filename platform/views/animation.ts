/** Phones run an animation beside the app's own thread; the browser cannot. */
export const useNativeDriver = true;

/** The `overflow` of a view whose children slide in from outside it. */
export const SLIDE_OVERFLOW = 'hidden';
