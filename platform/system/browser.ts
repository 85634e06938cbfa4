import { openAuthSessionAsync, openBrowserAsync } from 'expo-web-browser';
import { expo } from '@/app.json';
import { openSystemModal } from '../views/systemModal';

/** Opens a partner's sign-in page. Resolves to the URL that leads back to the app, or undefined if the user cancels. */
export async function openSignInPage(page: string): Promise<string | undefined> {
  const result = await openSystemModal(() =>
    openAuthSessionAsync(page, `${expo.scheme}://`, {
      showTitle: false,
      enableBarCollapsing: true,
      enableDefaultShareMenuItem: false,
      preferEphemeralSession: false,
    }),
  );
  return result?.type === 'success' ? result.url : undefined;
}

/** Opens a web page in the in-app browser. */
export const openPage = async (url: string): Promise<void> => {
  await openSystemModal(() => openBrowserAsync(url));
};
