import type { NetworkState } from './network.types';

const current = (): NetworkState => ({ isConnected: navigator.onLine, details: { onLine: navigator.onLine } });

export const readNetwork = async () => current();

/** Calls `listener` at every change, until the returned function is called. */
export function onNetwork(listener: (state: NetworkState) => void): () => void {
  const tell = () => listener(current());
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
  return () => {
    window.removeEventListener('online', tell);
    window.removeEventListener('offline', tell);
  };
}
