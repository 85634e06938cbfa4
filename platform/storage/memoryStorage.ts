/*
 * Answers `Storage` calls from a map that the caller may pass in, and so fill or inspect.
 */
import type { Storage } from './storage.types';

/** An in-memory `Storage` backed by the given map. */
export const memoryStorage = (entries = new Map<string, string>()): Storage => ({
  keys: async () => [...entries.keys()],
  readAll: async () => Object.fromEntries(entries),
  // Tests with `has`, so an empty string is returned while a missing key is left out.
  read: async (keys) => Object.fromEntries(keys.flatMap((key) => (entries.has(key) ? [[key, entries.get(key)!]] : []))),
  write: async (written, removed = []) => {
    for (const [key, text] of Object.entries(written)) entries.set(key, text);
    // Removal comes last: a key in both arguments ends up deleted.
    for (const key of removed) entries.delete(key);
  },
  remove: async (keys) => {
    for (const key of keys) entries.delete(key);
  },
  clear: async () => entries.clear(),
});
