import type { SecretStorage, Storage } from '@/platform/storage/storage.types';
import { NewestEntries } from './NewestEntries';
import type { RootState } from './slices';
import { difference, entriesOf, fields, isInputKey } from './storedFields';

/** The storage key under which the persisted state's version (`PERSIST_VERSION`) is saved. */
const VERSION = '#version';
const secretKeys = fields.filter(({ secret }) => secret).map(({ key }) => key);

/** The device's storage cannot be read at the moment. Nothing may be written or deleted then. */
export class UnreadableStorageError extends Error {}

/** Reads and writes the persisted fields, in plain or secure storage. Writes only what has changed. */
export function openStorageBackends(storage: Storage, secrets: SecretStorage, pause: number) {
  const newestEntries = new Map(
    fields.flatMap(({ key, newest, timeOf }) => (newest ? [[key, new NewestEntries(key, newest, timeOf)]] : [])),
  );

  /** Creates a function that writes the difference between two states to one storage back end. */
  const writerOf = (backend: typeof secrets) => async (from: Partial<RootState>, to: RootState) => {
    const entries: Record<string, string> = {};
    const removed: string[] = [];
    for (const field of fields) {
      const before = (from[field.slice] as Record<string, unknown> | undefined)?.[field.field];
      const after = (to[field.slice] as Record<string, unknown>)[field.field];
      if (before === after || Boolean(field.secret) !== (backend === secrets)) continue;
      // The storage keeps the input of a user whose session ended by force.
      if (field.isUserInput && to.outbox.leftBehind !== null) continue;
      const whole = difference(field, before, after);
      const change = newestEntries.get(field.key)?.crop(whole) ?? whole;
      Object.assign(entries, change.written);
      removed.push(...change.removed);
    }
    // One atomic write for all fields: a sent chat message must be stored together with the removal of its draft.
    if (Object.keys(entries).length > 0 || removed.length > 0) await backend.write(entries, removed);
  };

  /** Tries again after a failure, because storage that fails for a moment must not pass for empty. */
  async function retry<T>(read: () => Promise<T>, attempts = 3): Promise<T> {
    try {
      return await read();
    } catch (error) {
      console.warn('stored state could not be read:', error);
      if (attempts === 1) throw new UnreadableStorageError();
      await new Promise((done) => setTimeout(done, pause));
      return retry(read, attempts - 1);
    }
  }

  return {
    writePlain: writerOf(storage),
    writeSecret: writerOf(secrets),
    writeVersion: (persistVersion: string) => storage.write({ [VERSION]: persistVersion }),
    /** Removes the persisted state's version number, so that the next launch treats the stored data as outdated. */
    removeVersion: () => storage.remove([VERSION]),

    /** Reads all persisted state. Fails if plain or secure storage stays unreadable. */
    async read() {
      const [open, hidden] = await Promise.all([retry(storage.readAll), retry(() => secrets.read(secretKeys))]);
      const texts: Record<string, string> = { ...open, ...hidden };
      const entries = [...newestEntries.values()].reduce((rest, newest) => newest.read(rest), texts);
      return { keys: Object.keys(texts), persistVersion: texts[VERSION], entries };
    },

    /** Removes storage keys that the current Redux state lacks. `known`: the stored keys, if already read. */
    async removeUnknownKeys(getState: () => RootState, known?: readonly string[]) {
      const keys = known ?? (await storage.keys());
      const state = getState();
      const kept = new Set(
        fields.flatMap((field) => [
          ...entriesOf(field, (state[field.slice] as Record<string, unknown>)[field.field]).keys(),
        ]),
      ).add(VERSION);
      const isLeftBehind = (key: string) => state.outbox.leftBehind !== null && isInputKey(key);
      const unwanted = keys.filter((key) => !kept.has(key) && !isLeftBehind(key));
      if (unwanted.length > 0) await storage.remove(unwanted);
    },

    async clear() {
      await storage.clear();
      // Without its main entry, which is removed first, a secret is gone, even if the rest of it cannot be removed.
      await secrets.remove(secretKeys).catch((error: unknown) => console.warn('could not remove all secrets:', error));
    },
  };
}
