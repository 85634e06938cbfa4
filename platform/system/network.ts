import {
  addNetworkStateListener,
  getNetworkStateAsync,
  type NetworkState as Reported,
  NetworkStateType,
} from 'expo-network';
import type { NetworkState } from './network.types';

/** Android may report a working connection as "disconnected, type unknown". Treat that as online. */
const toNetworkState = (details: Reported): NetworkState => ({
  isConnected: details.isConnected !== false || details.type === NetworkStateType.UNKNOWN,
  details,
});

export const readNetwork = async (): Promise<NetworkState> => toNetworkState(await getNetworkStateAsync());

/** Subscribes to network state changes. Returns the unsubscribe function. */
export function onNetwork(listener: (state: NetworkState) => void): () => void {
  const subscription = addNetworkStateListener((event) => listener(toNetworkState(event)));
  return () => subscription.remove();
}
