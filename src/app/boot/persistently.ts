import type { UnknownAction } from 'redux';
import type { Action, AnyCreator } from '@/src/core/slice';
import { call, cancel, delay, fork, put, race, select, take } from '@/src/core/sagas/effects';
import { ask } from '@/src/core/sagas/requests';
import type { Saga } from '@/src/core/sagas/watch';
import { uncoverApp } from '@/src/services/navigation/uncoverApp';
import * as app from '@/src/state/app';
import { untilNextTry } from '@/src/state/askUntilSuccess';
import * as network from '@/src/state/network';

/** Milliseconds after which a user who still waits is told why. */
const PATIENCE = 8000;

/** Shows what is wrong in place of the app, and nothing else: the texts of a banner may not be there yet. */
export function* tell(trouble: app.StartTrouble): Saga {
  yield* put(app.actions.setStartTrouble(trouble));
  yield* put(app.actions.setBannerConfig());
  uncoverApp();
}

function* untilOffline(): Saga<true> {
  while (yield* select(network.selectors.isConnected)) yield* take(network.actions.networkIsOffline);
  return true;
}

function* tellWhatIsMissing(): Saga {
  const { isOffline } = yield* race({ isSlow: delay(PATIENCE), isOffline: call(untilOffline) });
  yield* tell(isOffline ? 'offline' : 'slow');
}

/** Nothing when the attempt has thrown, say at an answer of another form. */
function* isDone(attempt: () => Saga<boolean>): Saga<boolean | undefined> {
  try {
    return yield* attempt();
  } catch (error) {
    console.error(error);
    return undefined;
  }
}

/**
 * Repeats what start-up cannot do without until it succeeds: after a pause, and as soon as the network or the user is
 * back. Meanwhile the user sees what is wrong, with a way on.
 */
export function* persistently(attempt: () => Saga<boolean>): Saga {
  const notice = yield* fork(tellWhatIsMissing);
  for (let done = yield* isDone(attempt); !done; done = yield* isDone(attempt)) {
    const isConnected = yield* select(network.selectors.isConnected);
    yield* tell(done === undefined ? 'failed' : isConnected ? 'slow' : 'offline');
    yield* untilNextTry();
  }
  yield* cancel(notice);
  if (yield* select(app.selectors.startTrouble)) yield* put(app.actions.setStartTrouble());
}

/** Sends requests and tells whether all of them succeeded. Each comes with its success and its failure. */
export function* succeed(
  ...loads: readonly (readonly [request: Action, success: AnyCreator, failure: AnyCreator])[]
): Saga<boolean> {
  const outcomes: readonly UnknownAction[] = yield* ask(
    loads.map(([request]) => request),
    loads.map(([, success, failure]) => [success, failure]),
  );
  return loads.every(([, success], index) => success.match(outcomes[index]!));
}
