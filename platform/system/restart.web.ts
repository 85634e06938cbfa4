/** Ends this run of the app and begins a new one. */
export const restartApp = async (): Promise<void> => location.reload();
