import * as auth from '@/features/auth/data/auth';
import { isUnasked } from '@/features/auth/data/AuthSagas';
import { environment } from '@/src/core/environment';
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
import { catchUp } from './loadUser';
import { watchOtherWindows } from './otherWindows';
import { Redirects } from './Redirects';
import { sagaClasses } from './sagaClasses';

/** Watchers that fail to start leave the others alone. */
function* apart(start: () => Saga): Saga {
  try {
    yield* call(start);
  } catch (error) {
    console.error(error);
  }
}

/** Starts the watchers of every class, all at once. */
function* loop(): Saga {
  for (const { loop: start } of sagaClasses) yield* fork(apart, start);
  yield* fork(apart, Redirects.watchRedirect);
  yield* fork(apart, watchOtherWindows);
  yield* fork(apart, () =>
    watch(
      every(app.actions.appPause, () => persistor.flush()),
      every(app.actions.restart, ({ payload }) => restart(payload)),
      every(app.actions.restartEmpty, restartEmpty),
      every([network.actions.networkIsOnline, app.actions.appResume], catchUp),
    ),
  );
}

/**
 * Leaves nothing of an earlier user when nobody is signed in, or when their token cannot be read any more. No task runs
 * yet, so this changes the store alone.
 */
function* forgetStranger(): Saga {
  const isSignedIn = (yield* select(auth.selectors.logged)) && (yield* select(auth.selectors.token)).idToken !== '';
  if (!isSignedIn || environment.FORCE_NOT_LOGGED === '1') yield* put(app.actions.logout('Not signed in'));
}

/** What the log keeps: in the hands of users only what went wrong. */
const logLevelOf = (env?: string): app.LogLevel => (env === 'prod' ? 'error' : env === 'preprod' ? 'warn' : 'info');

/**
 * The app's root task: one start-up after the other. A new one ends the one before it, whoever began that. `restored`
 * ends when the state of the last run is back.
 */
export function* boot(restored: Promise<void>): Saga {
  yield* call(() => restored);
  yield* put(app.actions.setLogLevel(logLevelOf(environment.ENV)));
  yield* forgetStranger();
  yield* loop();
  yield* put(network.actions.watchConnectivity());
  while (true) {
    Redirects.leave();
    const run = yield* fork(bootStart);
    const reason = yield* take([app.actions.logout, app.actions.retryStart]);
    yield* cancel(run);
    if (app.actions.logout.match(reason)) {
      if (isUnasked(reason.payload.reason)) Redirects.comeBack();
      AuthService.getService().unsubscribeAll();
      yield* put(navigation.actions.navigate('loading'));
    }
    yield* put(app.actions.setStartTrouble());
  }
}
