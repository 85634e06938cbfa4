/** Persists the Redux store on the device and rehydrates it at launch. */
import type { Store } from 'redux';
import type { SecretStorage, Storage } from '@/platform/storage/storage.types';
import { restored } from '@/src/core/signals';
import { openStorageBackends } from './storageBackends';
import type { RootState } from './slices';
import { collect, fields, type IsWanted } from './storedFields';

type Options = {
  storage: Storage;
  secrets: SecretStorage;
  /** The persist version. When it differs from the stored one, only irreplaceable fields are restored. */
  version: () => number;
  /** How long state changes are batched before they are written, in milliseconds. */
  delay?: number;
};

const urgentFields = fields.filter(({ atOnce }) => atOnce);
/** Whether a field that must be persisted immediately differs between two states. */
const isUrgent = (before: RootState, after: RootState) =>
  urgentFields.some(
    ({ slice, field }) =>
      (before[slice] as Record<string, unknown>)[field] !== (after[slice] as Record<string, unknown>)[field],
  );

const report = (error: unknown) => console.warn('the state could not be stored:', error);

export function persist(store: Store<RootState>, { storage, secrets, version, delay = 300 }: Options) {
  const homes = openStorageBackends(storage, secrets, delay);
  const initial = store.getState();
  /** The state as last written to storage. A slice is missing until its first write. */
  let written: Partial<RootState> = {};
  let timer: ReturnType<typeof setTimeout> | undefined;
  let running: Promise<void> = Promise.resolve();
  /** False while the data of an older persist version is being replaced. */
  let isReady = false;
  let isStopped = false;
  let stopListening = () => {};

  /**
   * Writes pending changes now. Does not wait for earlier writes, because a closing app has no time for that and the
   * storage keeps them in order. Only secrets, which may be written in chunks, are queued. After a failure, the next
   * flush writes the whole state again.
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

  /** Dispatches the persisted entries to the store. Returns false if a reducer throws on them. */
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
  /** Starts reading the storage. Call it early, before `restore`, so that the slow read overlaps with app set-up. */
  const read = () => (found ??= homes.read());

  /**
   * Rehydrates the store. With corrupt or outdated data, falls back to the irreplaceable fields and finally to little
   * more than the session, so that the app always starts.
   */
  async function restore() {
    const ownLayout = String(version());
    const { keys, layout, entries } = await read();
    const isWhole = layout === ownLayout && giveBack(entries, () => true);
    if (!isWhole && !giveBack(entries, ({ precious }) => precious))
      giveBack(entries, ({ precious, byEntry }) => precious && !byEntry);
    if (keys.length === 0) {
      // Storage is empty, and the initial state does not need to be written.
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
   * Replaces the data of an older persist version. Writes the restored fields before deleting anything; later writes
   * wait until this is done.
   */
  async function replace(oldKeys: readonly string[], layout: string) {
    const [before, after] = [written, store.getState()];
    written = after;
    await Promise.all([homes.writeOpen(before, after), homes.writeSecret(before, after)]);
    await homes.removeUnknownKeys(store.getState, oldKeys);
    await homes.writeLayout(layout);
    isReady = true;
  }

  /** Writes the whole state and removes all other keys, because another browser tab may have changed the storage. */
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

  /** Makes the next launch restore only the irreplaceable fields: the session, drafts and unsent changes. */
  async function dropRenewable() {
    stop();
    await homes.forgetLayout();
  }

  /** Stops persisting for the rest of this process. */
  function stop() {
    isStopped = true;
    stopListening();
  }

  return { read, restore, flush, sweep, dropRenewable, purge, stop };
}
