/**
 * Starts the app only after the bundle has finished evaluating. A library throws and catches an error for the first
 * style sheet; during evaluation, the browser would rescan the whole bundle just to find the error's line number.
 */
export const whenBundleEvaluated = (start: () => void) => queueMicrotask(start);
