/**
 * Starts the app only after the bundle has finished evaluating, which is faster. A library throws and catches an error
 * when it creates its first style sheet, and during evaluation the browser would rescan the whole bundle to find that
 * error's line number.
 */
export const whenBundleEvaluated = (start: () => void) => queueMicrotask(start);
