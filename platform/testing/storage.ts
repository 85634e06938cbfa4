import type { Storage } from '../storage.types';

/** Stores in memory that outlive a restart of the app within one test. */
const stores = new Map<string, Map<string, string>>();

export function openStorage(name: string): Storage {
  const entries = stores.get(name) ?? new Map<string, string>();
  stores.set(name, entries);
  return {
    keys: async () => [...entries.keys()],
    read: async (keys) => Object.fromEntries(keys.flatMap((key) => (entries.has(key) ? [[key, entries.get(key)!]] : []))),
    write: async (written) => {
      for (const [key, text] of Object.entries(written)) entries.set(key, text);
    },
    remove: async (keys) => {
      for (const key of keys) entries.delete(key);
    },
  };
}

export const secrets: Omit<Storage, 'keys'> = openStorage('secrets');
