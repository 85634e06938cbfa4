import { createStore, getMany, keys, promisifyRequest } from 'idb-keyval';
import { type Changes, openLastWords } from './lastWords.web';
import type { Storage } from './storage.types';

const removing = (keys: readonly string[]): Changes => Object.fromEntries(keys.map((key) => [key, null]));

/**
 * A named key-value store in the browser; each name is a store of its own. All calls are asynchronous throughout: a browser
 * that keeps nothing for this page throws at once, and the app works without.
 */
export function openStorage(name: string): Storage {
  const database = createStore(name, 'entries');
  const lastWords = openLastWords(name);
  const change = (changes: Changes) =>
    database('readwrite', (entries) => {
      for (const [key, value] of Object.entries(changes)) {
        if (value === null) entries.delete(key);
        else entries.put(value, key);
      }
      entries.transaction.commit();
      return promisifyRequest(entries.transaction);
    });
  const write = async (changes: Changes) => {
    lastWords.follow(changes);
    await change(changes);
  };
  return {
    keys: async () => [...new Set([...(await keys<string>(database)), ...Object.keys(lastWords.held())])],
    readAll: async () => {
      const [names, texts] = await database('readonly', (entries) =>
        Promise.all([promisifyRequest(entries.getAllKeys()), promisifyRequest<string[]>(entries.getAll())]),
      );
      const found: Changes = Object.fromEntries(names.map((name, index) => [name, texts[index]!]));
      const missed = lastWords.held();
      if (Object.keys(missed).length > 0) change(missed).then(() => lastWords.forget(missed), console.warn);
      return Object.fromEntries(Object.entries({ ...found, ...missed }).filter((entry): entry is [string, string] => entry[1] !== null));
    },
    read: async (wanted) => {
      const texts = await getMany<string | undefined>(wanted, database);
      return Object.fromEntries(wanted.flatMap((name, index) => (texts[index] === undefined ? [] : [[name, texts[index]]])));
    },
    write: (written, removed = []) => write({ ...written, ...removing(removed) }),
    remove: (unwanted) => write(removing(unwanted)),
  };
}
