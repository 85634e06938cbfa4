import * as auth from '@/features/auth/data/auth';
import { onOtherTab, broadcastToOtherTabs } from '@/platform/system/browserTabs';
import { restartApp } from '@/platform/system/restart';
import { rootReducer } from '@/src/app/store/reducer';
import type { RootState } from '@/src/app/store/slices';
import { persistor } from '@/src/app/store/store';
import { collect, isInput } from '@/src/app/store/storedFields';
import { storedInput } from '@/src/core/storedInput';
import { every, eventsOf, type Saga, watch } from '@/src/core/sagas/watch';
import { restored } from '@/src/core/signals';
import * as app from '@/src/state/app';

const USER_CHANGED = 'user changed';

/** Runs after a sign-in or sign-out: replaces the storage that all browser tabs share, then notifies the other tabs. */
async function userChanged() {
  await persistor.sweep();
  broadcastToOtherTabs(USER_CHANGED);
}

/** Restarts this tab after a sign-in or sign-out in another tab, without saving the previous user's state. */
function listen(news: string) {
  if (news !== USER_CHANGED) return undefined;
  persistor.stop();
  return restartApp();
}

async function addInput(state: RootState): Promise<RootState> {
  const stored = await persistor
    .readStored()
    .catch((error: unknown) => console.warn('cannot read the storage:', error));
  return rootReducer(state, restored(collect(stored ?? {}, isInput)));
}

/** Keeps all browser tabs on the same user, because they share one persisted state. */
export function* syncBrowserTabs(): Saga {
  storedInput.addTo = addInput as typeof storedInput.addTo;
  yield* watch(every([app.actions.logout, auth.actions.loginSuccess], userChanged), eventsOf(onOtherTab, listen));
}
