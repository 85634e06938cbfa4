import type { CallResult } from '@/src/core/callResult';
import { select, take } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import * as network from './network';

/** Runs a request. If it was sent or fails while the device is offline, runs it again when the network returns. */
export function* whenOnline<T>(call: () => Saga<CallResult<T>>): Saga<CallResult<T>> {
  while (true) {
    const wasConnected = yield* select(network.selectors.isConnected);
    const result = yield* call();
    const isConnected = yield* select(network.selectors.isConnected);
    if (result.ok || (wasConnected && isConnected)) return result;
    if (!isConnected) yield* take(network.actions.networkIsOnline);
  }
}
