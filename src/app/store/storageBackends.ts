import type { SecretStorage, Storage } from '@/platform/storage/storage.types';
import { NewestEntries } from './NewestEntries';
import type { RootState } from './slices';
import { difference, entriesOf, fields } from './storedFields';

/** The key of the layout in which the rest is stored. */
const VERSION = '#version';
const secretKeys = fields.filter(({ secret }) => secret).map(({ key }) => key);

/**
 * The two homes of the store's fields on the device: secrets lie where others cannot read them. Each stored field is an
 * entry of its own, and a field that is a large record has an entry for each of its parts, so that a change costs what has
 * changed and not what is held.
 */
export function openStorageBackends(storage: Storage, secrets: SecretStorage, pause: number) {
  const newestEntries = new Map(
    fields.flatMap(({ key, newest }) => (newest ? [[key, new NewestEntries(key, newest)]] : [])),
  );

  /** Brings one of them from one state to the next. */
  const writerOf = (home: typeof secrets) => async (from: Partial<RootState>, to: RootState) => {
    const entries: Record<string, string> = {};
    const removed: string[] = [];
    for (const field of fields) {
      const before = (from[field.slice] as Record<string, unknown> | undefined)?.[field.field];
      const after = (to[field.slice] as Record<string, unknown>)[field.field];
      if (before === after || Boolean(field.secret) !== (home === secrets)) continue;
      const whole = difference(field, before, after);
      const change = newestEntries.get(field.key)?.crop(whole) ?? whole;
      Object.assign(entries, change.written);
      removed.push(...change.removed);
    }
    // In one step: nothing may come between a message that is stored and its draft that goes.
    if (Object.keys(entries).length > 0 || removed.length > 0) await home.write(entries, removed);
  };

  /** Some keychains fail now and then: that must not sign anybody out. */
  async function readSecrets(attempts = 3): Promise<Record<string, string>> {
    try {
      return await secrets.read(secretKeys);
    } catch (error) {
      if (attempts === 1) throw error;
      await new Promise((done) => setTimeout(done, pause));
      return readSecrets(attempts - 1);
    }
  }

  return {
    writeOpen: writerOf(storage),
    writeSecret: writerOf(secrets),
    writeLayout: (layout: string) => storage.write({ [VERSION]: layout }),
    /** The next run then takes what it finds for that of an older layout. */
    forgetLayout: () => storage.remove([VERSION]),

    /** Secrets that the device no longer gives out take nothing else with them: their user is asked to sign in again. */
    async read() {
      const [open, hidden] = await Promise.allSettled([storage.readAll(), readSecrets()]);
      for (const part of [open, hidden])
        if (part.status === 'rejected') console.warn('stored state could not be read:', part.reason);
      const texts: Record<string, string> = {
        ...(open.status === 'fulfilled' && open.value),
        ...(hidden.status === 'fulfilled' && hidden.value),
      };
      const entries = [...newestEntries.values()].reduce((rest, newest) => newest.read(rest), texts);
      return { keys: Object.keys(texts), layout: texts[VERSION], entries };
    },

    /** Removes those of the keys, or of all that lie there, that the store does not hold by then. */
    async removeUnknownKeys(getState: () => RootState, known?: readonly string[]) {
      const keys = known ?? (await storage.keys());
      const state = getState() as Record<string, Record<string, unknown>>;
      const kept = new Set(
        fields.flatMap((field) => [...entriesOf(field, state[field.slice]![field.field]).keys()]),
      ).add(VERSION);
      const unwanted = keys.filter((key) => !kept.has(key));
      if (unwanted.length > 0) await storage.remove(unwanted);
    },

    async clear() {
      await storage.remove(await storage.keys());
      await secrets.remove(secretKeys);
    },
  };
}
