import { BackHandler } from 'react-native';

/**
 * Subscribes to Android's back button and returns the unsubscribe function. The newest listener is called first and
 * returns true if it handled the press.
 */
export function onBackButton(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
