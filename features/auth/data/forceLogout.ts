import { systemModalClosed } from '@/platform/views/systemModal';
import { call, put } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { actions } from '@/src/state/app';

/**
 * Signs the user out without being asked to. Waits until the photo picker and the like have closed: a sign-out unmounts
 * the modals below, and on iOS one that is unmounted below an open picker covers the app for good.
 */
export function* forceLogout(reason: string): Saga {
  while (systemModalClosed()) yield* call(systemModalClosed);
  yield* put(actions.logout(reason));
}
