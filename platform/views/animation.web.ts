export const useNativeDriver = false;

/** Not "hidden": the browser would scroll the view to a child that gets the focus while it slides in, and leave it there. */
export const SLIDE_OVERFLOW = 'clip';
