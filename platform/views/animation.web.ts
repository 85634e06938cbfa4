export const useNativeDriver = false;

/** Not "hidden": focusing an input during the slide animation would then make the browser scroll the view. */
export const SLIDE_OVERFLOW = 'clip';
