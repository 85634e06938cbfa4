import {
  addNetworkStateListener,
  getNetworkStateAsync,
  type NetworkState as Reported,
  NetworkStateType,
} from 'expo-network';
import type { NetworkState } from './network.types';

/** A device that cannot tell counts as online: the calls themselves will show. Android reports that case, and any transport it does not know, as not connected. */
const toNetworkState = (details: Reported): NetworkState => ({
  isConnected: details.isConnected !== false || details.type === NetworkStateType.UNKNOWN,
  details,
});

export const readNetwork = async (): Promise<NetworkState> => toNetworkState(await getNetworkStateAsync());

/** Calls `listener` at every change, until the returned function is called. */
export function onNetwork(listener: (state: NetworkState) => void): () => void {
  const subscription = addNetworkStateListener((event) => listener(toNetworkState(event)));
  return () => subscription.remove();
}
