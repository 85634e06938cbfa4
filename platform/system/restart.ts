import { reloadAppAsync } from 'expo';

/** Restarts the app by reloading its JavaScript bundle. */
export const restartApp = (): Promise<void> => reloadAppAsync('restart');
