import { Linking } from 'react-native';
import { assertSafeUrl } from './isSafeUrl';

/** The deep link that launched the app, or null. */
export const openingLink = async (): Promise<string | null> => (await Linking.getInitialURL()) ?? null;

/** Subscribes to deep links that arrive while the app is running. Returns the unsubscribe function. */
export function onLink(listener: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** Opens a URL in the device's default app for it. Rejects if the URL is unsafe. */
export const openUrl = async (url: string): Promise<void> => {
  assertSafeUrl(url);
  await Linking.openURL(url);
};
