import { openAddress } from './links.web';

/** Milliseconds between two looks at where the page has got to. */
const LOOK = 50;

/** The address, once the window has come back to the page where it was to end: those of others cannot be read. */
function readAddress(page: Window, end: string): string | undefined {
  try {
    return page.location.href.startsWith(end) ? page.location.href : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Shows another firm's sign-in page in a window of its own, until it leads back to the app. Gives the address that it
 * led to, or nothing when the user closed the page.
 */
export function openSignInPage(page: string): Promise<string | undefined> {
  const end = `${location.origin}/signed-in.txt`;
  const address = new URL(page);
  address.searchParams.set('redirect', end);
  const opened = window.open(address, 'sign-in', 'popup,width=420,height=720');
  return new Promise((resolve) => {
    const timer = setInterval(() => {
      const reached = opened && readAddress(opened, end);
      if (!reached && opened && !opened.closed) return;
      clearInterval(timer);
      opened?.close();
      resolve(reached || undefined);
    }, LOOK);
  });
}

/** Shows a web page in a window of its own, which cannot reach this one. */
export const openPage = openAddress;
