import { BackHandler } from 'react-native';

/**
 * Listens to Android's back button; the function it returns ends that. The newest listener is asked first, and says
 * whether it has dealt with the press.
 */
export function onBackButton(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
