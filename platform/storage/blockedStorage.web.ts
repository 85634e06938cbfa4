import { promisifyRequest } from 'idb-keyval';
import { memoryStorage } from './memoryStorage';
import type { SecretStorage } from './storage.types';
import { isLocalStorageBlocked } from './unloadBuffer.web';

async function canOpenDatabase(): Promise<boolean> {
  try {
    (await promisifyRequest(indexedDB.open('test'))).close();
    return true;
  } catch {
    return false;
  }
}

/**
 * Whether the browser's settings forbid this page to store anything. They always block `localStorage` too. Without
 * that sign, a database that cannot be opened has only failed for the moment.
 */
export const isStorageBlocked = isLocalStorageBlocked
  ? canOpenDatabase().then((isOpen) => !isOpen)
  : Promise.resolve(false);

/** Replaces a storage with an in-memory one if the browser blocks it. */
export function orMemory<S extends SecretStorage>(stored: S): S {
  if (!isLocalStorageBlocked) return stored;
  const chosen = isStorageBlocked.then((isBlocked) => (isBlocked ? memoryStorage() : stored) as S);
  type Method = (...parameters: unknown[]) => Promise<unknown>;
  return new Proxy(stored, {
    get:
      (_, name) =>
      async (...parameters: unknown[]) =>
        ((await chosen)[name as keyof S] as Method)(...parameters),
  });
}
