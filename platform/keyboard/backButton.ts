import { BackHandler } from 'react-native';

/** Subscribes to Android's back button. The newest listener runs first, and returns true to stop the others. */
export function onBackButton(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
