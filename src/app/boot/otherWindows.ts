import * as auth from '@/features/auth/data/auth';
import { onOtherWindow, tellOtherWindows } from '@/platform/system/otherWindows';
import { restartApp } from '@/platform/system/restart';
import { persistor } from '@/src/app/store/store';
import { every, eventsOf, type Saga, watch } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';

const USER_CHANGED = 'user changed';

/** From here on the device holds what the store holds, and nothing that an earlier user or another window has left there. */
async function userChanged() {
  await persistor.sweep();
  tellOtherWindows(USER_CHANGED);
}

/** What this window still holds is of the user who has left: none of it may reach the device. */
function listen(news: string) {
  if (news !== USER_CHANGED) return undefined;
  persistor.stop();
  return restartApp();
}

/** All windows that show the app share one store on the device, so they belong to the same user. */
export function* watchOtherWindows(): Saga {
  yield* watch(every([app.actions.logout, auth.actions.loginSuccess], userChanged), eventsOf(onOtherWindow, listen));
}
