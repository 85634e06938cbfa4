import { clear, createStore, getMany, keys, promisifyRequest, type UseStore } from 'idb-keyval';
import { orMemory } from './blockedStorage.web';
import type { Storage } from './storage.types';
import { type Changes, openUnloadBuffer } from './unloadBuffer.web';

const removing = (keys: readonly string[]): Changes => Object.fromEntries(keys.map((key) => [key, null]));

const change = (database: UseStore, changes: Changes) =>
  database('readwrite', (entries) => {
    for (const [key, value] of Object.entries(changes)) {
      if (value === null) entries.delete(key);
      else entries.put(value, key);
    }
    entries.transaction.commit();
    return promisifyRequest<void>(entries.transaction);
  });

/** Opens a persistent key-value store. Each name is a separate IndexedDB database. */
export function openStorage(name: string): Storage {
  const opened = createStore(name, 'entries');
  const unloadBuffer = openUnloadBuffer(name);
  /** A closing tab saves its last changes in `localStorage`. Copies them to the database before each operation. */
  const database: UseStore = async (mode, work) => {
    void unloadBuffer.flush((changes) => change(opened, changes));
    return opened(mode, (entries) => {
      const { db } = entries.transaction;
      // An open connection, also one of another browser tab, would block `deleteDatabase` and everything after it.
      db.onversionchange = () => {
        db.close();
        // Makes `idb-keyval` open the database again.
        db.onclose?.(new Event('close'));
      };
      return work(entries);
    });
  };
  const write = (changes: Changes) => {
    unloadBuffer.add(changes);
    return change(database, changes);
  };
  return orMemory<Storage>({
    keys: () => keys(database),
    readAll: () =>
      database('readonly', async (entries) => {
        const [names, texts] = await Promise.all([
          promisifyRequest(entries.getAllKeys()),
          promisifyRequest<string[]>(entries.getAll()),
        ]);
        return Object.fromEntries(names.map((name, index) => [name, texts[index]!]));
      }),
    read: async (wanted) => {
      const texts = await getMany<string | undefined>(wanted, database);
      return Object.fromEntries(
        wanted.flatMap((name, index) => (texts[index] === undefined ? [] : [[name, texts[index]]])),
      );
    },
    write: (written, removed = []) => write({ ...written, ...removing(removed) }),
    remove: (unwanted) => write(removing(unwanted)),
    clear: () => clear(database).catch(() => promisifyRequest(indexedDB.deleteDatabase(name)).then(() => {})),
  });
}
