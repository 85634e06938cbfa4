import type { CallResult } from '@/src/core/callResult';
import { select, take } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import * as network from './network';

/** Makes a call, and makes it again when the network is back for as long as that was missing. */
export function* whenOnline<T>(call: () => Steps<CallResult<T>>): Steps<CallResult<T>> {
  while (true) {
    const result = yield* call();
    if (result.ok || (yield* select(network.selectors.isConnected))) return result;
    yield* take(network.actions.networkIsOnline);
  }
}
