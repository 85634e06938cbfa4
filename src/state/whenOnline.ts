import type { CallResult } from '@/src/core/callResult';
import { select, take } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import * as network from './network';

/** Runs a request. If it fails while the device is offline, runs it again when the network returns. */
export function* whenOnline<T>(call: () => Saga<CallResult<T>>): Saga<CallResult<T>> {
  while (true) {
    const result = yield* call();
    if (result.ok || (yield* select(network.selectors.isConnected))) return result;
    yield* take(network.actions.networkIsOnline);
  }
}
