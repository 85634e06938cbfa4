import { AppState, type AppStateStatus } from 'react-native';

/** Calls `listener` when the app (or its browser tab) moves to the foreground or background. */
export function onAppState(listener: (state: AppStateStatus) => void): () => void {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}
