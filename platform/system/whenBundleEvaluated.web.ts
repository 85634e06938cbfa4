/** Starts the app after the bundle has run. Errors thrown earlier are slow, and a library throws one at start-up. */
export const whenBundleEvaluated = (start: () => void) => queueMicrotask(start);
