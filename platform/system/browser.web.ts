import { openUrl } from './links.web';

/** How often to check the sign-in popup's URL. */
const POLL_INTERVAL_MS = 50;

/** The sign-in popup's URL, once it leads back to the app. Before that, reading the URL throws. */
function readRedirectUrl(page: Window, end: string): string | undefined {
  try {
    return page.location.href.startsWith(end) ? page.location.href : undefined;
  } catch {
    return undefined;
  }
}

/** Opens a partner's sign-in page. Resolves to the URL that leads back to the app, or undefined if the user cancels. */
export function openSignInPage(page: string): Promise<string | undefined> {
  const end = `${location.origin}/signed-in.txt`;
  const url = new URL(page);
  url.searchParams.set('redirect', end);
  const opened = window.open(url, 'sign-in', 'popup,width=420,height=720');
  return new Promise((resolve) => {
    const timer = setInterval(() => {
      const reached = opened && readRedirectUrl(opened, end);
      if (!reached && opened && !opened.closed) return;
      clearInterval(timer);
      opened?.close();
      resolve(reached || undefined);
    }, POLL_INTERVAL_MS);
  });
}

/** Opens a web page in a new tab that has no access to the app's window. */
export const openPage = openUrl;
