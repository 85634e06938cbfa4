/** Restarts the app by reloading the page. */
export const restartApp = async (): Promise<void> => location.reload();
