/** The system asks for the app's root as soon as the script has run: it must be known by then. */
export const begin = (start: () => void) => start();
