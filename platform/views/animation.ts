/** `Animated` can run off the JavaScript thread on native, but not on the web. */
export const useNativeDriver = true;

/** The `overflow` of a view whose children slide in from outside it. */
export const SLIDE_OVERFLOW = 'hidden';
