import type { Action, AnyCreator } from '@/src/core/slice';
import { delay, race, take } from '@/src/core/tasks/effects';
import { ask } from '@/src/core/tasks/requests';
import type { Steps } from '@/src/core/tasks/watch';
import * as app from './app';
import * as network from './network';

const PAUSE = 3000;

/** Waits until another try is worth it: in a while, or at once when the network is back or the user returns to the app. */
export function* untilNextTry(): Steps {
  yield* race({ time: delay(PAUSE), online: take(network.actions.networkIsOnline), back: take(app.actions.appResume) });
}

/** Sends a request until it succeeds, and gives what the success carries. */
export function* askUntilSuccess<P>(request: Action, success: AnyCreator<P>, failure: AnyCreator): Steps<P> {
  while (true) {
    const [answer] = yield* ask(request, [[success, failure]]);
    if (success.match(answer)) return answer.payload;
    yield* untilNextTry();
  }
}
