import { reloadAppAsync } from 'expo';
import { forgetOpeningLink } from './links';

/** Restarts the app by reloading its JavaScript bundle. */
export async function restartApp(): Promise<void> {
  await forgetOpeningLink().catch((error: unknown) => console.warn('the opening link may open again:', error));
  await reloadAppAsync('restart');
}
