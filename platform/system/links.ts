import { Linking } from 'react-native';
import { assertSafeUrl } from './isSafeUrl';

/** The link that opened the app, or null. */
export const openingLink = async (): Promise<string | null> => (await Linking.getInitialURL()) ?? null;

/** Calls `listener` with every link that arrives while the app runs, until the returned function is called. */
export function onLink(listener: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** Opens an address with the program that the device has for it. Rejects an unsafe one. */
export const openAddress = async (address: string): Promise<void> => {
  assertSafeUrl(address);
  await Linking.openURL(address);
};
