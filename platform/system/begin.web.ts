/**
 * Starts the app once its script has run to the end. With the first style sheet a library throws an error, which it catches:
 * in the middle of the script the browser would read all of it again, only to know the line.
 */
export const begin = (start: () => void) => queueMicrotask(start);
