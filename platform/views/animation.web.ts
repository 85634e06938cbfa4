export const useNativeDriver = false;

/**
 * "clip", not "hidden": with "hidden" the browser scrolls to a child that gets focus while sliding in, and the view
 * stays scrolled.
 */
export const SLIDE_OVERFLOW = 'clip';
