/** Persists the Redux store on the device and rehydrates it at launch. */
import type { Store } from 'redux';
import type { SecretStorage, Storage } from '@/platform/storage/storage.types';
import { restored, type StoredState } from '@/src/core/signals';
import { openStorageBackends } from './storageBackends';
import type { RootState } from './slices';
import { collect, fields, isInputKey, type IsWanted } from './storedFields';

type Options = {
  storage: Storage;
  secrets: SecretStorage;
  /** The version of the persisted state. If it changes, only `irreplaceable` fields, such as drafts, are restored. */
  version: () => number;
  /** How long state changes are batched before they are written, in milliseconds. */
  delay?: number;
};

const urgentFields = fields.filter(({ writeImmediately }) => writeImmediately);
/** Whether a field that must be persisted immediately differs between two states. */
const isUrgent = (before: RootState, after: RootState) =>
  urgentFields.some(
    ({ slice, field }) =>
      (before[slice] as Record<string, unknown>)[field] !== (after[slice] as Record<string, unknown>)[field],
  );

/** The state with its persisted fields as they are in the storage. */
const withStored = (state: RootState, stored: StoredState) =>
  Object.fromEntries(Object.entries(state).map(([name, slice]) => [name, { ...slice, ...stored[name] }])) as RootState;

const report = (error: unknown) => console.warn('could not persist the state:', error);

export function persist(store: Store<RootState>, { storage, secrets, version, delay = 300 }: Options) {
  const backends = openStorageBackends(storage, secrets, delay);
  const initial = store.getState();
  /** The state as last written to storage. A slice is missing until its first write. */
  let written: Partial<RootState> = {};
  let timer: ReturnType<typeof setTimeout> | undefined;
  let running: Promise<void> = Promise.resolve();
  /** False until outdated or corrupt data in the storage has been replaced. */
  let isReady = false;
  /** False until the storage has been read. Writing before that would overwrite it with an empty state. */
  let isRestored = false;
  let isStopped = false;
  let stopListening = () => {};

  /** Writes pending state changes to storage now. */
  function flush(): Promise<void> {
    clearTimeout(timer);
    timer = undefined;
    if (!isRestored || isStopped) return running;
    const [before, after] = [written, store.getState()];
    written = after;
    // Write at once, because the app may be closing. Wait only while older data in the storage is being replaced.
    const open = isReady ? backends.writePlain(before, after) : running.then(() => backends.writePlain(before, after));
    const hidden = running.then(() => backends.writeSecret(before, after));
    running = Promise.all([open, hidden]).then(
      () => {},
      (error: unknown) => {
        // After an error, nothing counts as saved: the next flush writes the whole state.
        written = {};
        report(error);
      },
    );
    return running;
  }

  /** Dispatches the persisted entries to the store. Returns them, or undefined if a reducer throws on them. */
  function rehydrate(entries: Record<string, string>, isWanted: IsWanted): StoredState | undefined {
    // Input of a user who has not signed in again stays in the storage: see `leftBehind.ts`.
    const hasLeftBehind = (entries['outbox.leftBehind'] ?? 'null') !== 'null';
    try {
      const stored = collect(entries, (field) => isWanted(field) && !(hasLeftBehind && field.isUserInput));
      store.dispatch(restored(stored));
      return stored;
    } catch (error) {
      console.error('could not rehydrate the persisted state:', error);
      return undefined;
    }
  }

  let found: ReturnType<typeof backends.read> | undefined;
  /** Starts reading the storage. Call it early, before `restore`, so that the slow read overlaps with app set-up. */
  const read = () => (found ??= backends.read());

  /**
   * Rehydrates the store. Drops corrupt or outdated data, except the session, drafts and unsent changes. Fails with
   * an `UnreadableStorageError` if the storage cannot be read.
   */
  async function restore() {
    const currentVersion = String(version());
    const { keys, persistVersion, entries } = await read();
    isRestored = true;
    const whole = persistVersion === currentVersion ? rehydrate(entries, () => true) : undefined;
    if (!whole && !rehydrate(entries, ({ irreplaceable }) => irreplaceable))
      // A draft or unsent change makes a reducer throw. Restore none of them, but keep the user signed in.
      rehydrate(entries, ({ irreplaceable, byEntry }) => irreplaceable && !byEntry);
    if (keys.length === 0) {
      // First launch: the storage is empty. From now on, save only what differs from the initial state.
      [isReady, written] = [true, initial];
      running = backends.writeVersion(currentVersion).catch(report);
    } else {
      // Not the store's state: a reducer may change what it restores, and that has not been written yet.
      [isReady, written] = [whole !== undefined, whole ? withStored(initial, whole) : {}];
      running = (whole ? backends.removeUnknownKeys(store.getState, keys) : replace(keys, currentVersion)).catch(
        report,
      );
    }
    let last = store.getState();
    stopListening = store.subscribe(() => {
      const [before, after] = [last, store.getState()];
      last = after;
      if (isUrgent(before, after)) void flush();
      else timer ??= setTimeout(flush, delay);
    });
  }

  /** Replaces outdated or corrupt data in storage. Writes the new state first, in case the app is killed. */
  async function replace(oldKeys: readonly string[], persistVersion: string) {
    const [before, after] = [written, store.getState()];
    written = after;
    await Promise.all([backends.writePlain(before, after), backends.writeSecret(before, after)]);
    await backends.removeUnknownKeys(store.getState, oldKeys);
    await backends.writeVersion(persistVersion);
    isReady = true;
  }

  /** Replaces everything in the storage with this tab's state, also what other browser tabs have saved there. */
  async function sweep() {
    written = {};
    await flush();
    await backends.removeUnknownKeys(store.getState);
  }

  /** The stored entries by key, also those that other browser tabs have written since this one was started. */
  const readStored = () => storage.readAll();

  const deleteInput = async () => storage.remove((await storage.keys()).filter(isInputKey));

  async function purge() {
    stop();
    await running;
    await backends.clear();
  }

  /** Makes the next launch restore only the irreplaceable fields: the session, drafts and unsent changes. */
  async function dropCachedData() {
    stop();
    await backends.removeVersion();
  }

  /** Stops persisting for the rest of this process. */
  function stop() {
    isStopped = true;
    stopListening();
  }

  return { read, restore, flush, readStored, deleteInput, sweep, dropCachedData, purge, stop };
}
