import { createStore, getMany, keys, promisifyRequest } from 'idb-keyval';
import type { Storage } from './storage.types';

/**
 * A named key-value store in the browser; each name is a store of its own. All calls are asynchronous throughout: a browser
 * that keeps nothing for this page throws at once, and the app works without.
 */
export function openStorage(name: string): Storage {
  const database = createStore(name, 'entries');
  /** A change is declared complete at once: the browser then keeps it also when the page closes at this moment. */
  const change = async (apply: (entries: IDBObjectStore) => void) =>
    database('readwrite', (entries) => {
      apply(entries);
      entries.transaction.commit();
      return promisifyRequest(entries.transaction);
    });
  return {
    keys: async () => keys<string>(database),
    readAll: async () => {
      const [names, texts] = await database('readonly', (entries) =>
        Promise.all([promisifyRequest(entries.getAllKeys()), promisifyRequest<string[]>(entries.getAll())]),
      );
      return Object.fromEntries(names.map((name, index) => [name, texts[index]!]));
    },
    read: async (wanted) => {
      const texts = await getMany<string | undefined>(wanted, database);
      return Object.fromEntries(wanted.flatMap((name, index) => (texts[index] === undefined ? [] : [[name, texts[index]]])));
    },
    write: (written, removed = []) =>
      change((entries) => {
        for (const [key, value] of Object.entries(written)) entries.put(value, key);
        for (const key of removed) entries.delete(key);
      }),
    remove: (unwanted) => change((entries) => unwanted.forEach((key) => entries.delete(key))),
  };
}
