/** Starts the app after the bundle has run. Before that, a library's start-up error would take long to create. */
export const whenBundleEvaluated = (start: () => void) => queueMicrotask(start);
