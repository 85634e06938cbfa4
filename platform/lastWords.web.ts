/** Entries by key; null for one that goes. */
export type Changes = Record<string, string | null>;

let isClosing = false;
// Before anything in the page hears that it is hidden, and writes what it still has.
addEventListener('pagehide', () => (isClosing = true), true);
addEventListener('pageshow', () => (isClosing = false), true);

/** What is written while the page closes. A browser may drop that from its database, but not from here: the next page finds it. */
export function openLastWords(name: string) {
  const place = `${name}, written while closing`;
  const held = (): Changes => JSON.parse(localStorage.getItem(place) ?? '{}');
  const hold = (changes: Changes) => {
    try {
      if (Object.keys(changes).length > 0) localStorage.setItem(place, JSON.stringify(changes));
      else localStorage.removeItem(place);
    } catch (error) {
      console.warn('too much to be kept while closing; the database may still take it:', error);
    }
  };
  const forget = (changes: Changes) => {
    if (!isClosing && localStorage.getItem(place)) hold(Object.fromEntries(Object.entries(held()).filter(([key]) => !(key in changes))));
  };
  return {
    held,
    /** The database has them now. */
    forget,
    /** Hears of every change before the database does: what is newer replaces what another page has left. */
    follow(changes: Changes) {
      if (isClosing) hold({ ...held(), ...changes });
      else forget(changes);
    },
  };
}
