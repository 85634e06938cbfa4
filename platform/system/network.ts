import {
  addNetworkStateListener,
  getNetworkStateAsync,
  type NetworkState as Reported,
  NetworkStateType,
} from 'expo-network';
import type { NetworkState } from './network.types';

/**
 * Android reports a connection of unknown type as disconnected although it may work, so it counts as online here. If
 * the device is really offline, requests just fail.
 */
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
