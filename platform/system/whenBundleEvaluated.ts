/** Starts the app synchronously: on native, the root component must be registered by the time the bundle has run. */
export const whenBundleEvaluated = (start: () => void) => start();
