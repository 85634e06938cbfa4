/** Keeps the store on the device: when it is written, and how a run begins with what the last one has left. */
import type { Store } from 'redux';
import type { SecretStorage, Storage } from '@/platform/storage/storage.types';
import { restored } from '@/src/core/signals';
import { openStorageBackends } from './storageBackends';
import type { RootState } from './slices';
import { collect, fields, type IsWanted } from './storedFields';

type Options = {
  storage: Storage;
  secrets: SecretStorage;
  /** The layout of the stored state. When it differs from the last run's, only what nobody can give back is carried over. */
  version: () => number;
  /** Milliseconds that changes are gathered before they are written. */
  delay?: number;
};

const urgentFields = fields.filter(({ atOnce }) => atOnce);
/** Whether a field that is written at once differs between two states. */
const isUrgent = (before: RootState, after: RootState) =>
  urgentFields.some(
    ({ slice, field }) =>
      (before[slice] as Record<string, unknown>)[field] !== (after[slice] as Record<string, unknown>)[field],
  );

const report = (error: unknown) => console.warn('the state could not be stored:', error);

export function persist(store: Store<RootState>, { storage, secrets, version, delay = 300 }: Options) {
  const homes = openStorageBackends(storage, secrets, delay);
  const initial = store.getState();
  /** The state as it lies on the device; nothing before the first write of a field. */
  let written: Partial<RootState> = {};
  let timer: ReturnType<typeof setTimeout> | undefined;
  let running: Promise<void> = Promise.resolve();
  /** False while an older layout is being replaced. */
  let isReady = false;
  let isStopped = false;
  let stopListening = () => {};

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
    const open = isReady ? homes.writeOpen(before, after) : running.then(() => homes.writeOpen(before, after));
    const hidden = running.then(() => homes.writeSecret(before, after));
    running = Promise.all([open, hidden]).then(
      () => {},
      (error: unknown) => {
        written = {};
        report(error);
      },
    );
    return running;
  }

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

  let found: ReturnType<typeof homes.read> | undefined;
  /** The device takes its time, in which the app can be made ready: call it early, before `restore`. */
  const read = () => (found ??= homes.read());

  /** Whatever lies on the device, the app starts, and at the least it knows who is signed in. */
  async function restore() {
    const ownLayout = String(version());
    const { keys, layout, entries } = await read();
    const isWhole = layout === ownLayout && giveBack(entries, () => true);
    if (!isWhole && !giveBack(entries, ({ precious }) => precious))
      giveBack(entries, ({ precious, byEntry }) => precious && !byEntry);
    if (keys.length === 0) {
      // Nothing lies there, and what every run begins with need not.
      [isReady, written] = [true, initial];
      running = homes.writeLayout(ownLayout).catch(report);
    } else {
      [isReady, written] = [isWhole, isWhole ? store.getState() : {}];
      running = (isWhole ? homes.removeUnknownKeys(store.getState, keys) : replace(keys, ownLayout)).catch(report);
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
  async function replace(oldKeys: readonly string[], layout: string) {
    const [before, after] = [written, store.getState()];
    written = after;
    await Promise.all([homes.writeOpen(before, after), homes.writeSecret(before, after)]);
    await homes.removeUnknownKeys(store.getState, oldKeys);
    await homes.writeLayout(layout);
    isReady = true;
  }

  /** Writes all that the store holds and removes everything else: another window of the app may have written either. */
  async function sweep() {
    written = {};
    await flush();
    await homes.removeUnknownKeys(store.getState);
  }

  async function purge() {
    stop();
    await running;
    await homes.clear();
  }

  /** The next run finds only what nobody can give back: the user, their drafts, and what they have done and not sent yet. */
  async function dropRenewable() {
    stop();
    await homes.forgetLayout();
  }

  /** From here on nothing is written any more. */
  function stop() {
    isStopped = true;
    stopListening();
  }

  return { read, restore, flush, sweep, dropRenewable, purge, stop };
}
