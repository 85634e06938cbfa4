/**
 * Defers the app's start until the bundle has finished evaluating, which makes start-up faster. During start-up a
 * library throws and catches an error; if the bundle were still being evaluated, the browser would rescan all of it to
 * find the line number for the stack trace.
 */
export const whenBundleEvaluated = (start: () => void) => queueMicrotask(start);
