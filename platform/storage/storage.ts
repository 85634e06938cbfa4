import { deleteDatabaseAsync, openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import type { Storage } from './storage.types';

const READ_ALL = 'SELECT key, value FROM storage';
/** The parameter is a JSON array of keys, so that one statement can read hundreds of entries at start-up. */
const READ = `${READ_ALL} WHERE key IN (SELECT value FROM json_each(?))`;
const WRITE =
  'INSERT INTO storage (key, value) SELECT key, value FROM json_each(?) WHERE true ON CONFLICT (key) DO UPDATE SET value = excluded.value';
const REMOVE = 'DELETE FROM storage WHERE key IN (SELECT value FROM json_each(?))';

async function open(name: string): Promise<SQLiteDatabase> {
  const database = await openDatabaseAsync(name);
  try {
    // The write-ahead log (WAL) makes writes fast and protects the database if the app crashes.
    await database.execAsync('PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL');
    await database.execAsync('CREATE TABLE IF NOT EXISTS storage (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL)');
    return database;
  } catch (error) {
    await database.closeAsync();
    throw error;
  }
}

async function writeTogether(database: SQLiteDatabase, entries: Record<string, string>, removed: string[]) {
  await database.execAsync('BEGIN');
  try {
    await database.runAsync(WRITE, JSON.stringify(entries));
    await database.runAsync(REMOVE, JSON.stringify(removed));
    await database.execAsync('COMMIT');
  } catch (error) {
    await database.execAsync('ROLLBACK');
    throw error;
  }
}

/** Opens a persistent key-value store. Each name is a separate SQLite database. */
export function openStorage(name: string): Storage {
  let database: Promise<SQLiteDatabase> | undefined;
  let last: Promise<unknown> = Promise.resolve();
  /** A failed attempt is not remembered: the next operation opens the database anew. */
  const opened = () =>
    (database ??= open(name).catch((error: unknown) => {
      database = undefined;
      throw error;
    }));
  /** Runs operations in order. expo-sqlite runs them concurrently, so an old value could overwrite a newer one. */
  function queue<T>(work: (opened: SQLiteDatabase) => Promise<T>): Promise<T> {
    const turn = last.then(async () => work(await opened()));
    last = turn.catch(() => {});
    return turn;
  }
  const change = (statement: string, content: object) =>
    queue(async (opened) => void (await opened.runAsync(statement, JSON.stringify(content))));
  const read = (statement: string, ...values: string[]) =>
    queue(async (opened) => {
      const rows = await opened.getAllAsync<{ key: string; value: string }>(statement, ...values);
      return Object.fromEntries(rows.map(({ key, value }) => [key, value]));
    });
  return {
    keys: () =>
      queue(async (opened) =>
        (await opened.getAllAsync<{ key: string }>('SELECT key FROM storage')).map(({ key }) => key),
      ),
    readAll: () => read(READ_ALL),
    read: (keys) => read(READ, JSON.stringify(keys)),
    write: (entries, removed = []) =>
      removed.length === 0 ? change(WRITE, entries) : queue((opened) => writeTogether(opened, entries, removed)),
    remove: (keys) => change(REMOVE, keys),
    clear: () =>
      queue(async (opened) => void (await opened.runAsync('DELETE FROM storage'))).catch(async () => {
        await (await database?.catch(() => undefined))?.closeAsync();
        database = undefined;
        await deleteDatabaseAsync(name);
      }),
  };
}
