import * as auth from '@/features/auth/data/auth';
import { cancelAlerts } from '@/platform/system/alert';
import { environment } from '@/src/core/environment';
import { NavigationService } from '@/src/core/NavigationService';
import { call, cancel, fork, put, select, take } from '@/src/core/sagas/effects';
import { every, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { restart, restartEmpty } from '@/src/app/store/restart';
import { persistor } from '@/src/app/store/store';
import * as app from '@/src/state/app';
import * as navigation from '@/src/state/navigation';
import * as network from '@/src/state/network';
import { bootStart } from './bootStart';
import './changes';
import { retryFailedRefreshes } from './loadUser';
import { syncBrowserTabs } from './syncBrowserTabs';
import { Redirects } from './Redirects';
import { sagaClasses } from './sagaClasses';
import { watchUnsentFiles } from './unsentFiles';

/** Catches errors, so that a watcher that fails to start does not take down the others. */
function* runIsolated(start: () => Saga): Saga {
  try {
    yield* call(start);
  } catch (error) {
    console.error(error);
  }
}

/** Forks the watchers of all saga classes. */
function* loop(): Saga {
  for (const { loop: start } of sagaClasses) yield* fork(runIsolated, start);
  yield* fork(runIsolated, Redirects.watchRedirect);
  yield* fork(runIsolated, syncBrowserTabs);
  yield* fork(runIsolated, watchUnsentFiles);
  yield* fork(runIsolated, () =>
    watch(
      every(app.actions.appPause, () => persistor.flush()),
      every(app.actions.saveState, function* () {
        yield* call(persistor.flush);
        yield* put(app.actions.stateSaved());
      }),
      every(app.actions.restart, ({ payload }) => restart(payload)),
      every(app.actions.restartEmpty, restartEmpty),
      every([network.actions.networkIsOnline, app.actions.appResume], retryFailedRefreshes),
    ),
  );
}

/** Clears the previous user's data from the store if no one is signed in. */
function* clearPreviousUser(): Saga {
  const isSignedIn = (yield* select(auth.selectors.logged)) && (yield* select(auth.selectors.token)).idToken !== '';
  if (!isSignedIn || environment.FORCE_NOT_LOGGED === '1') yield* put(app.actions.logout(auth.FORCED_LOGOUT.tokenLost));
}

/** The log level by environment: production keeps errors only. */
const logLevelOf = (env?: string): app.LogLevel => (env === 'prod' ? 'error' : env === 'preprod' ? 'warn' : 'info');

/** The root saga. Runs start-up once the persisted state is `restored`, and again after every logout or retry. */
export function* boot(restored: Promise<void>): Saga {
  yield* call(() => restored);
  yield* put(app.actions.setLogLevel(logLevelOf(environment.ENV)));
  yield* clearPreviousUser();
  yield* loop();
  yield* put(network.actions.watchConnectivity());
  while (true) {
    Redirects.leave();
    const run = yield* fork(bootStart);
    const reason = yield* take([app.actions.logout, app.actions.retryStart]);
    yield* cancel(run);
    if (app.actions.logout.match(reason)) {
      if (auth.isForcedLogout(reason.payload.reason)) Redirects.rememberCurrentScreen();
      AuthService.getService().unsubscribeAll();
      // The welcome screen opens although a screen still asks whether it may close.
      NavigationService.question = undefined;
      yield* put(navigation.actions.navigate('loading'));
      cancelAlerts();
    }
    yield* put(app.actions.setStartTrouble());
  }
}
