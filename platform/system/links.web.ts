import { assertSafeUrl } from './isSafeUrl';

/** Reads the deep link from the URL's hash, as in "…/#//chat/conversation/12", and removes it from the URL. */
function takeLink(): string | null {
  const link = location.hash.slice(1);
  if (link === '') return null;
  history.replaceState(history.state, '', location.pathname + location.search);
  return link;
}

/** The deep link that launched the app, or null. */
export const openingLink = async () => takeLink();

/** Subscribes to deep links that arrive while the app is running. Returns the unsubscribe function. */
export function onLink(listener: (link: string) => void): () => void {
  const notify = () => {
    const link = takeLink();
    if (link !== null) listener(link);
  };
  window.addEventListener('hashchange', notify);
  return () => window.removeEventListener('hashchange', notify);
}

/** Opens a web page in a new tab, and e.g. "mailto:" links in another app. Rejects if the URL is unsafe. */
export async function openUrl(url: string): Promise<void> {
  assertSafeUrl(url);
  if (/^https?:/i.test(url)) window.open(url, '_blank', 'noopener');
  else location.assign(url);
}
