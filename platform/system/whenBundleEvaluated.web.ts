/** Starts the app after the whole bundle has run. Until then, errors are slow, and a library throws one at start-up. */
export const whenBundleEvaluated = (start: () => void) => queueMicrotask(start);
