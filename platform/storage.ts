import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import type { Storage } from './storage.types';

/**
 * Each call is one statement, whatever it moves: a start reads hundreds of entries at once, and two writers never meet in
 * the middle of their work. SQLite takes the keys and entries apart from a JSON text.
 */
const READ = 'SELECT key, value FROM storage WHERE key IN (SELECT value FROM json_each(?))';
const WRITE = 'INSERT INTO storage (key, value) SELECT key, value FROM json_each(?) WHERE true ON CONFLICT (key) DO UPDATE SET value = excluded.value';
const REMOVE = 'DELETE FROM storage WHERE key IN (SELECT value FROM json_each(?))';

async function open(name: string): Promise<SQLiteDatabase> {
  const database = await openDatabaseAsync(name);
  await database.execAsync('CREATE TABLE IF NOT EXISTS storage (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL)');
  return database;
}

/** A named key-value store on the device; each name is a store of its own. */
export function openStorage(name: string): Storage {
  let database: Promise<SQLiteDatabase> | undefined;
  const opened = () => (database ??= open(name));
  return {
    keys: async () => (await (await opened()).getAllAsync<{ key: string }>('SELECT key FROM storage')).map(({ key }) => key),
    read: async (keys) => {
      const rows = await (await opened()).getAllAsync<{ key: string; value: string }>(READ, JSON.stringify(keys));
      return Object.fromEntries(rows.map(({ key, value }) => [key, value]));
    },
    write: async (entries) => void (await (await opened()).runAsync(WRITE, JSON.stringify(entries))),
    remove: async (keys) => void (await (await opened()).runAsync(REMOVE, JSON.stringify(keys))),
  };
}
