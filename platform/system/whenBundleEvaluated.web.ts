/**
 * Starts the app only after the whole bundle has been evaluated. This is faster: a library throws and catches an error
 * at start-up, and building its stack trace is slow while the bundle is still being evaluated.
 */
export const whenBundleEvaluated = (start: () => void) => queueMicrotask(start);
