import { BackHandler } from 'react-native';

/** Subscribes to Android's back button. The newest listener runs first, and returns true to stop the others. */
export function onBackButton(listener: () => boolean): () => void {
  // A new function each time: React Native ignores one that is already subscribed.
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => listener());
  return () => subscription.remove();
}
