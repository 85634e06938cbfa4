/**
 * Keeps the store on the device. Each stored field is an entry of its own, and a field that is a large record has
 * an entry for each of its parts, so that a change costs what has changed and not what is held.
 */
import type { Store } from 'redux';
import type { SecretStorage, Storage } from '@/platform/storage.types';
import { restored } from '@/src/core/signals';
import { NewestEntries } from './NewestEntries';
import type { RootState } from './slices';
import { collect, difference, entriesOf, fields, type IsWanted } from './storedFields';

type Options = {
  storage: Storage;
  secrets: SecretStorage;
  /** The layout of the stored state. When it differs from the last run's, only what nobody can give back is carried over. */
  version: () => number;
  /** Milliseconds that changes are gathered before they are written. */
  delay?: number;
};

const VERSION = '#version';
const secretKeys = fields.filter(({ secret }) => secret).map(({ key }) => key);
const urgentFields = fields.filter(({ atOnce }) => atOnce);
/** Whether a field that is written at once differs between two states. */
const isUrgent = (before: RootState, after: RootState) =>
  urgentFields.some(({ slice, field }) => (before[slice] as Record<string, unknown>)[field] !== (after[slice] as Record<string, unknown>)[field]);

const report = (error: unknown) => console.warn('the state could not be stored:', error);

export function persist(store: Store<RootState>, { storage, secrets, version, delay = 300 }: Options) {
  const initial = store.getState();
  /** The state as it lies on the device; nothing before the first write of a field. */
  let written: Partial<RootState> = {};
  let timer: ReturnType<typeof setTimeout> | undefined;
  let running: Promise<void> = Promise.resolve();
  /** False while an older layout is being replaced. */
  let isReady = false;
  let isStopped = false;
  let stopListening = () => {};
  const newestEntries = new Map(fields.flatMap(({ key, newest }) => (newest ? [[key, new NewestEntries(key, newest)]] : [])));

  /** Brings one of the two homes from one state to the next. */
  async function bring(home: typeof secrets, from: Partial<RootState>, to: RootState) {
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
  }

  /**
   * Writes what is still pending. It does not wait for an earlier write, because an app that closes has no time for that:
   * the device keeps their order. Only secrets, which may be written in pieces, take their turn. After a failure
   * everything is written again with the next change.
   */
  function flush(): Promise<void> {
    clearTimeout(timer);
    timer = undefined;
    if (isStopped) return running;
    const [before, after] = [written, store.getState()];
    written = after;
    const open = isReady ? bring(storage, before, after) : running.then(() => bring(storage, before, after));
    const hidden = running.then(() => bring(secrets, before, after));
    running = Promise.all([open, hidden]).then(
      () => {},
      (error: unknown) => {
        written = {};
        report(error);
      },
    );
    return running;
  }

  /** Some keychains fail now and then: that must not sign anybody out. */
  async function readSecrets(attempts = 3): Promise<Record<string, string>> {
    try {
      return await secrets.read(secretKeys);
    } catch (error) {
      if (attempts === 1) throw error;
      await new Promise((done) => setTimeout(done, delay));
      return readSecrets(attempts - 1);
    }
  }

  /** Secrets that the device no longer gives out take nothing else with them: their user is asked to sign in again. */
  async function readAll(): Promise<Record<string, string>> {
    const [entries, hidden] = await Promise.allSettled([storage.readAll(), readSecrets()]);
    for (const part of [entries, hidden]) if (part.status === 'rejected') console.warn('stored state could not be read:', part.reason);
    return { ...(entries.status === 'fulfilled' && entries.value), ...(hidden.status === 'fulfilled' && hidden.value) };
  }

  let found: ReturnType<typeof readAll> | undefined;
  /** The device takes its time, in which the app can be made ready: call it early, before `restore`. */
  const read = () => (found ??= readAll());

  /** False when the store cannot make sense of it. */
  function giveBack(entries: Record<string, string>, isWanted: IsWanted): boolean {
    try {
      store.dispatch(restored(collect(entries, isWanted)));
      return true;
    } catch (error) {
      console.error('the stored state is of no use:', error);
      return false;
    }
  }

  /** Whatever lies on the device, the app starts, and at the least it knows who is signed in. */
  async function restore() {
    const layout = String(version());
    const texts = await read();
    const entries = [...newestEntries.values()].reduce((rest, newest) => newest.read(rest), texts);
    const isWhole = entries[VERSION] === layout && giveBack(entries, () => true);
    if (!isWhole && !giveBack(entries, ({ precious }) => precious)) giveBack(entries, ({ precious, byEntry }) => precious && !byEntry);
    const oldKeys = Object.keys(texts);
    if (oldKeys.length === 0) {
      // Nothing lies there, and what every run begins with need not.
      [isReady, written] = [true, initial];
      running = storage.write({ [VERSION]: layout }).catch(report);
    } else {
      [isReady, written] = [isWhole, isWhole ? store.getState() : {}];
      running = (isWhole ? removeStrangers(oldKeys) : replace(oldKeys, layout)).catch(report);
    }
    let last = store.getState();
    stopListening = store.subscribe(() => {
      const [before, after] = [last, store.getState()];
      last = after;
      if (isUrgent(before, after)) void flush();
      else timer ??= setTimeout(flush, delay);
    });
  }

  /**
   * Leaves nothing of an older layout on the device. What is carried over is written before anything goes, and later
   * changes wait until this is done.
   */
  async function replace(oldKeys: string[], layout: string) {
    const before = written;
    written = store.getState();
    await Promise.all([bring(storage, before, written as RootState), bring(secrets, before, written as RootState)]);
    await removeStrangers(oldKeys);
    await storage.write({ [VERSION]: layout });
    isReady = true;
  }

  /** Removes those of the keys that the store does not hold. */
  async function removeStrangers(keys: string[]) {
    const state = store.getState() as Record<string, Record<string, unknown>>;
    const kept = new Set(fields.flatMap((field) => [...entriesOf(field, state[field.slice]![field.field]).keys()])).add(VERSION);
    const unwanted = keys.filter((key) => !kept.has(key));
    if (unwanted.length > 0) await storage.remove(unwanted);
  }

  /** Writes what is pending and removes everything else, also what another window of the app has written. */
  async function sweep() {
    await flush();
    await removeStrangers(await storage.keys());
  }

  async function purge() {
    stop();
    await running;
    await storage.remove(await storage.keys());
    await secrets.remove(secretKeys);
  }

  /** The next run finds only what nobody can give back: the user, their drafts, and what they have done and not sent yet. */
  async function dropRenewable() {
    stop();
    await storage.remove([VERSION]);
  }

  /** From here on nothing is written any more. */
  function stop() {
    isStopped = true;
    stopListening();
  }

  return { read, restore, flush, sweep, dropRenewable, purge, stop };
}
