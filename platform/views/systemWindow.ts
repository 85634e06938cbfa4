/**
 * Opens a window of the system, e.g. the photo picker. On iOS, its answer arrives when the window has closed. There, it
 * resolves to undefined if such a window is open already.
 */
export const openSystemWindow = <T>(open: () => Promise<T>): Promise<T | undefined> => open();

/** Pending while a window of the system is open. Always undefined here: only iOS needs it. */
export const systemWindowClosed = (): Promise<void> | undefined => undefined;

/** Call this on every touch of the app. */
export const reportTouch = undefined;
