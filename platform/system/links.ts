import { Linking } from 'react-native';
import { secrets } from '../storage/secrets';
import { assertSafeUrl } from './isSafeUrl';

/** The stored opening link of a process that restarts the app. It may contain credentials. */
const OPENED = 'openedLink';
let isOpeningLinkRead = false;

/** The deep link that launched the app, or null. Each launch returns it once, also if the app restarts itself. */
export async function openingLink(): Promise<string | null> {
  isOpeningLinkRead = true;
  const link = await Linking.getInitialURL();
  if (!link) return null;
  const { [OPENED]: opened } = await secrets.read([OPENED]);
  if (opened !== undefined) await secrets.remove([OPENED]);
  return link === opened ? null : link;
}

/** Call this before a restart: the process goes on, and the system still reports the link that launched it. */
export async function forgetOpeningLink(): Promise<void> {
  const link = isOpeningLinkRead && (await Linking.getInitialURL());
  if (link) await secrets.write({ [OPENED]: link });
}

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
