import { onNetwork, readNetwork } from '@/platform/system/network';
import type { NetworkState } from '@/platform/system/network.types';
import { call, put, select } from '@/src/core/tasks/effects';
import { eventsOf, latest, type Steps, watch } from '@/src/core/tasks/watch';
import * as network from './network';

/** Tells the app when it loses the network and when it has it back. */
export class NetworkSagas {
  static *networkChanged({ isConnected }: NetworkState): Steps {
    if (isConnected === (yield* select(network.selectors.isConnected))) return;
    yield* put(isConnected ? network.actions.networkIsOnline() : network.actions.networkIsOffline());
  }

  static *watchConnectivity(): Steps {
    yield* NetworkSagas.networkChanged(yield* call(readNetwork));
  }

  static *loop(): Steps {
    yield* watch(
      eventsOf(onNetwork, NetworkSagas.networkChanged),
      latest(network.actions.watchConnectivity, NetworkSagas.watchConnectivity),
    );
  }
}
