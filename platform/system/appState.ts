import { AppState, type AppStateStatus } from 'react-native';

/** Calls `listener` whenever the app comes to the front or leaves it; in the browser, with its tab. */
export function onAppState(listener: (state: AppStateStatus) => void): () => void {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}
