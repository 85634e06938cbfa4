import type { Action, AnyCreator } from '@/src/core/slice';
import { delay, race, take } from '@/src/core/sagas/effects';
import { ask } from '@/src/core/sagas/requests';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from './app';
import * as network from './network';

/** Waits until another try is worth it: in a while, or at once when the network or the user is back, or at another sign that it is. */
export function* untilNextTry(pause = 3000, ...signs: readonly AnyCreator[]): Saga {
  yield* race({ time: delay(pause), sign: take([network.actions.networkIsOnline, app.actions.appResume, ...signs]) });
}

/** Sends a request until it succeeds, and gives what the success carries. */
export function* askUntilSuccess<P>(request: Action, success: AnyCreator<P>, failure: AnyCreator): Saga<P> {
  while (true) {
    const [answer] = yield* ask(request, [[success, failure]]);
    if (success.match(answer)) return answer.payload;
    yield* untilNextTry();
  }
}
