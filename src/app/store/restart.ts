import { keyValue } from '@/platform/storage/keyValue';
import { restartApp } from '@/platform/system/restart';
import { persistor } from './store';

/** Restarts the app after flushing the persisted state, since pending writes would be lost. */
export async function restart({ isFresh = false } = {}) {
  await persistor.flush();
  if (isFresh) await persistor.dropCachedData();
  await restartApp();
}

/** Deletes the whole saved state and restarts the app. The user has to sign in again. */
export async function restartEmpty() {
  await persistor.purge();
  await keyValue.clear();
  await restartApp();
}
