import { reloadAppAsync } from 'expo';

/** Ends this run of the app and begins a new one. */
export const restartApp = (): Promise<void> => reloadAppAsync('restart');
