/** Makes start-up faster by waiting until the browser has run the whole bundle. */
export const whenBundleEvaluated = (start: () => void) => queueMicrotask(start);
