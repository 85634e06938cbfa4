/** Values to write, by key. Null deletes the key. */
export type Changes = Record<string, string | null>;

let isClosing = false;
// The capture phase (`true`) sets `isClosing` before other `pagehide` listeners save their data.
addEventListener('pagehide', () => (isClosing = true), true);
addEventListener('pageshow', () => (isClosing = false), true);

/** Returns undefined if the browser blocks `localStorage`. */
function getLocalStorage() {
  try {
    return localStorage;
  } catch {
    return undefined;
  }
}
const storage = getLocalStorage();

export const isLocalStorageBlocked = storage === undefined;

/** Buffers writes in `localStorage` while the tab is closing, because the browser may drop IndexedDB writes then. */
export function openUnloadBuffer(name: string) {
  const bufferKey = `${name}, written while closing`;
  /** The buffer content that is currently being written to IndexedDB. */
  let inFlight: string | undefined;
  return {
    add(changes: Changes) {
      if (!isClosing) return;
      try {
        storage?.setItem(bufferKey, JSON.stringify({ ...JSON.parse(storage.getItem(bufferKey) ?? '{}'), ...changes }));
      } catch (error) {
        console.warn('the unload buffer is full; the write may still reach IndexedDB:', error);
      }
    },
    /** Saves the buffered changes with `write`, then removes them from `localStorage`. */
    async flush(write: (changes: Changes) => Promise<void>) {
      const pending = storage?.getItem(bufferKey);
      if (isClosing || !pending || pending === inFlight) return;
      inFlight = pending;
      try {
        await write(JSON.parse(pending));
        if (storage?.getItem(bufferKey) === pending) storage.removeItem(bufferKey);
      } catch (error) {
        console.warn('could not flush the unload buffer to IndexedDB:', error);
      }
      inFlight = undefined;
    },
  };
}
