import type { AnyCreator } from '@/src/core/slice';
import { delay, race, take } from '@/src/core/sagas/effects';
import { ask, type Load } from '@/src/core/sagas/requests';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from './app';
import * as network from './network';

/** Waits before a retry. Stops waiting as soon as the network returns or the app comes to the foreground. */
export function* untilNextRetry(pause = 3000, ...extraTriggers: readonly AnyCreator[]): Saga {
  yield* race({
    time: delay(pause),
    sign: take([network.actions.networkIsOnline, app.actions.appResume, ...extraTriggers]),
  });
}

/** Dispatches a request action until it succeeds, and returns the success action's payload. */
export function* askUntilSuccess<P>([request, success, failure]: Load<P>): Saga<P> {
  while (true) {
    const [answer] = yield* ask(request, [[success, failure]]);
    if (success.match(answer)) return answer.payload;
    yield* untilNextRetry();
  }
}
