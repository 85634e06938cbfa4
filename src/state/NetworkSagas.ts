import { onNetwork, readNetwork } from '@/platform/system/network';
import type { NetworkState } from '@/platform/system/network.types';
import { call, put, select } from '@/src/core/sagas/effects';
import { eventsOf, latest, type Saga, watch } from '@/src/core/sagas/watch';
import * as network from './network';

/** Dispatches an action when the device goes offline or online. */
export class NetworkSagas {
  static *networkChanged({ isConnected }: NetworkState): Saga {
    if (isConnected === (yield* select(network.selectors.isConnected))) return;
    yield* put(isConnected ? network.actions.networkIsOnline() : network.actions.networkIsOffline());
  }

  static *watchConnectivity(): Saga {
    yield* NetworkSagas.networkChanged(yield* call(readNetwork));
  }

  static *loop(): Saga {
    yield* watch(
      eventsOf(onNetwork, NetworkSagas.networkChanged),
      latest(network.actions.watchConnectivity, NetworkSagas.watchConnectivity),
    );
  }
}
