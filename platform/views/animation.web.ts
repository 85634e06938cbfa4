export const useNativeDriver = false;

/** With "hidden", the browser would scroll the view if an input gets the focus during the slide animation. */
export const SLIDE_OVERFLOW = 'clip';
