import { createStore, delMany, getMany, keys, setMany } from 'idb-keyval';
import type { Storage } from './storage.types';

/** A named key-value store in the browser; each name is a store of its own. */
export function openStorage(name: string): Storage {
  const database = createStore(name, 'entries');
  return {
    keys: () => keys<string>(database),
    read: async (wanted) => {
      const values = await getMany<string | undefined>(wanted, database);
      return Object.fromEntries(wanted.flatMap((key, index) => (values[index] === undefined ? [] : [[key, values[index]]])));
    },
    write: (entries) => setMany(Object.entries(entries), database),
    remove: (unwanted) => delMany(unwanted, database),
  };
}
