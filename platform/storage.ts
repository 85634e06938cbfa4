import { SQLiteStorage } from 'expo-sqlite/kv-store';
import type { Storage } from './storage.types';

/** A named key-value store on the device; each name is a store of its own. */
export function openStorage(name: string): Storage {
  const database = new SQLiteStorage(name);
  return {
    keys: () => database.getAllKeysAsync(),
    read: async (keys) => Object.fromEntries((await database.multiGet(keys)).filter((entry): entry is [string, string] => entry[1] !== null)),
    write: (entries) => database.multiSet(Object.entries(entries)),
    remove: (keys) => database.multiRemove(keys),
  };
}
