import type { NetworkState } from './network.types';

const current = (): NetworkState => ({ isConnected: navigator.onLine, details: { onLine: navigator.onLine } });

export const readNetwork = async () => current();

/** Subscribes to network state changes. Returns the unsubscribe function. */
export function onNetwork(listener: (state: NetworkState) => void): () => void {
  const notify = () => listener(current());
  window.addEventListener('online', notify);
  window.addEventListener('offline', notify);
  return () => {
    window.removeEventListener('online', notify);
    window.removeEventListener('offline', notify);
  };
}
