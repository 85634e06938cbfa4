/**
 * Opens a system modal, e.g. the photo picker. On iOS, its answer arrives when the modal has closed. There, it resolves
 * to undefined if a system modal is open already.
 */
export const openSystemModal = <T>(open: () => Promise<T>): Promise<T | undefined> => open();

/** Pending while a system modal is open. Always undefined here: only iOS needs it. */
export const systemModalClosed = (): Promise<void> | undefined => undefined;

/** Opens the system's document viewer. On iOS, it waits until all modals have closed. */
export const openDocumentViewer = (open: () => Promise<void>): Promise<void> => open();

/** Call this on every touch of the app. */
export const reportTouch = undefined;
