import { restartApp } from '@/platform/restart';
import { persistor } from './store';

/** Begins a new run of the app once everything is stored: what waits to be written would be lost. */
export async function restart({ isFresh = false } = {}) {
  await persistor.flush();
  if (isFresh) await persistor.dropRenewable();
  await restartApp();
}

/** The way out when even a fresh run fails: nothing is left on the device, and its user has to sign in again. */
export async function restartEmpty() {
  await persistor.purge();
  await restartApp();
}
