/** Phones run an animation beside the app's own thread; the browser cannot. */
export const useNativeDriver = true;
