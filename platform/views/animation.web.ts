export const useNativeDriver = false;

/**
 * The `overflow` of a view whose children slide in. With "hidden", the browser would scroll to a child that gets focus
 * while sliding in, and the view would stay scrolled.
 */
export const SLIDE_OVERFLOW = 'clip';
