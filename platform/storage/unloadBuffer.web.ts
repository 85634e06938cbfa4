/** Entries by key; null for one that goes. */
export type Changes = Record<string, string | null>;

let isClosing = false;
// Before anything in the page hears that it is hidden, and writes what it still has.
addEventListener('pagehide', () => (isClosing = true), true);
addEventListener('pageshow', () => (isClosing = false), true);

/** Nothing where the browser refuses it. */
function findPlaces() {
  try {
    return localStorage;
  } catch {
    return undefined;
  }
}
const places = findPlaces();

/** What is written while the page closes. A browser may drop that from its database, but not from here. */
export function openLastWords(name: string) {
  const place = `${name}, written while closing`;
  /** On its way to the database. */
  let leaving: string | undefined;
  return {
    hold(changes: Changes) {
      if (!isClosing) return;
      try {
        places?.setItem(place, JSON.stringify({ ...JSON.parse(places.getItem(place) ?? '{}'), ...changes }));
      } catch (error) {
        console.warn('too much to be kept while closing; the database may still take it:', error);
      }
    },
    /** Hands over what a page that has closed left here: the one before this, or another window. */
    async handOver(write: (changes: Changes) => Promise<void>) {
      const left = places?.getItem(place);
      if (isClosing || !left || left === leaving) return;
      leaving = left;
      try {
        await write(JSON.parse(left));
        if (places?.getItem(place) === left) places.removeItem(place);
      } catch (error) {
        console.warn('the database did not take what was written while closing:', error);
      }
      leaving = undefined;
    },
  };
}
