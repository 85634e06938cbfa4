import { call, cancel, delay, fork, put, race, select, take } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { hideSplashWhenReady } from '@/src/services/navigation/splashScreen';
import * as app from '@/src/state/app';
import { untilNextRetry } from '@/src/state/askUntilSuccess';
import * as network from '@/src/state/network';

/** How long a start-up step may take before the start screen shows its slow-connection notice. */
const SLOW_NOTICE_DELAY_MS = 8000;

/** Shows on the start screen why start-up is stuck. Closes the error banner: its text may not be translated yet. */
export function* showStartTrouble(trouble: app.StartTrouble): Saga {
  yield* put(app.actions.setStartTrouble(trouble));
  yield* put(app.actions.setBannerConfig());
  hideSplashWhenReady();
}

function* untilOffline(): Saga<true> {
  while (yield* select(network.selectors.isConnected)) yield* take(network.actions.networkIsOffline);
  return true;
}

function* showNoticeIfStalled(): Saga {
  const { isOffline } = yield* race({ isSlow: delay(SLOW_NOTICE_DELAY_MS), isOffline: call(untilOffline) });
  yield* showStartTrouble(isOffline ? 'offline' : 'slow');
}

/** Returns whether the attempt succeeded, or undefined if it threw, e.g. on a malformed response. */
function* runAttempt(attempt: () => Saga<boolean>): Saga<boolean | undefined> {
  try {
    return yield* attempt();
  } catch (error) {
    console.error(error);
    return undefined;
  }
}

/** Retries a start-up step until it succeeds. Meanwhile the start screen shows the problem and a retry button. */
export function* retryUntilDone(attempt: () => Saga<boolean>): Saga {
  const notice = yield* fork(showNoticeIfStalled);
  for (let done = yield* runAttempt(attempt); !done; done = yield* runAttempt(attempt)) {
    const isConnected = yield* select(network.selectors.isConnected);
    yield* showStartTrouble(done === undefined ? 'failed' : isConnected ? 'slow' : 'offline');
    yield* untilNextRetry();
  }
  yield* cancel(notice);
  if (yield* select(app.selectors.startTrouble)) yield* put(app.actions.setStartTrouble());
}
