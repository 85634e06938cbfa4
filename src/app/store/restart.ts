import { keyValue } from '@/platform/storage/keyValue';
import { restartApp } from '@/platform/system/restart';
import { persistor } from './store';

/** Begins a new run of the app once everything is stored: what waits to be written would be lost. */
export async function restart({ isFresh = false } = {}) {
  await persistor.flush();
  if (isFresh) await persistor.dropRenewable();
  await restartApp();
}

/** Restarts with nothing left on the device: the user has to sign in again. */
export async function restartEmpty() {
  await persistor.purge();
  await keyValue.clear();
  await restartApp();
}
