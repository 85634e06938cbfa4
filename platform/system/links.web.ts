import { assertSafeUrl } from './isSafeUrl';

/**
 * In the browser a link to a place in the app is the part of the address after "#": "…/#//chat/conversation/12", or a
 * full link as the phones know it. It is taken out of the address when it has been read: a reload then goes on where
 * the user was, and the same link can be followed again.
 */
function takeLink(): string | null {
  const link = location.hash.slice(1);
  if (link === '') return null;
  history.replaceState(history.state, '', location.pathname + location.search);
  return link;
}

/** The link that opened the app, or null. */
export const openingLink = async () => takeLink();

/** Calls `listener` with every link that arrives while the app runs, until the returned function is called. */
export function onLink(listener: (link: string) => void): () => void {
  const tell = () => {
    const link = takeLink();
    if (link !== null) listener(link);
  };
  window.addEventListener('hashchange', tell);
  return () => window.removeEventListener('hashchange', tell);
}

/** Opens a page in a tab of its own; an address for another program, such as "mailto:", goes straight to it. Rejects an unsafe one. */
export async function openAddress(address: string): Promise<void> {
  assertSafeUrl(address);
  if (/^https?:/i.test(address)) window.open(address, '_blank', 'noopener');
  else location.assign(address);
}
