import { openAuthSessionAsync, openBrowserAsync } from 'expo-web-browser';
import { expo } from '@/app.json';

/**
 * Shows another firm's sign-in page in the in-app browser, until it leads back to the app. Gives the address that it
 * led to, or nothing when the user closed the page.
 */
export async function openSignInPage(page: string): Promise<string | undefined> {
  const result = await openAuthSessionAsync(page, `${expo.scheme}://`, {
    showTitle: false,
    enableBarCollapsing: true,
    enableDefaultShareMenuItem: false,
    preferEphemeralSession: false,
  });
  return result.type === 'success' ? result.url : undefined;
}

/** Shows a web page over the app. */
export const openPage = async (address: string): Promise<void> => {
  await openBrowserAsync(address);
};
