import * as auth from '@/features/auth/data/auth';
import { onOtherWindow, broadcastToOtherWindows } from '@/platform/system/otherWindows';
import { restartApp } from '@/platform/system/restart';
import { persistor } from '@/src/app/store/store';
import { every, eventsOf, type Saga, watch } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';

const USER_CHANGED = 'user changed';

/**
 * After a change of user, overwrites the shared storage with this browser tab's state, removing what a previous user or
 * another tab left, and notifies the other tabs.
 */
async function userChanged() {
  await persistor.sweep();
  broadcastToOtherWindows(USER_CHANGED);
}

/**
 * Restarts this tab when the user changes in another tab. Persistence stops first, because this tab still holds the
 * previous user's state.
 */
function listen(news: string) {
  if (news !== USER_CHANGED) return undefined;
  persistor.stop();
  return restartApp();
}

/** Keeps all browser tabs on the same user, because they share one persisted state. */
export function* watchOtherWindows(): Saga {
  yield* watch(every([app.actions.logout, auth.actions.loginSuccess], userChanged), eventsOf(onOtherWindow, listen));
}
