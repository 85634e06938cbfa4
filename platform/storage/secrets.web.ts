/*
 * Encrypts values with AES-GCM before they go into IndexedDB and decrypts them when they are read.
 * The encryption key lies in the same database as the ciphertexts. It is loaded or created at
 * first use, and later calls share the same promise for it.
 */
import { createStore, delMany, get, getMany, setMany, update } from 'idb-keyval';
import { orMemory } from './blockedStorage.web';
import type { SecretStorage } from './storage.types';

/** On the web, secrets are stored in IndexedDB, encrypted with a non-extractable key. */
const database = createStore('secrets', 'entries');
type Encrypted = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };

let key: Promise<CryptoKey> | undefined;
const getKey = () =>
  (key ??= openKey().catch((error: unknown) => {
    // Forgets the failed attempt, so that the next call tries again instead of getting the same
    // rejection until the page reloads.
    key = undefined;
    throw error;
  }));

async function openKey(): Promise<CryptoKey> {
  const stored = await get<CryptoKey>('key', database);
  if (stored) return stored;
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // Another browser tab may have stored an encryption key in the meantime. If so, keep that one.
  await update<CryptoKey>('key', (known) => known ?? fresh, database);
  // Reads the key back instead of returning `fresh`: if another tab's key was kept, data encrypted
  // with `fresh` would be unreadable after a reload.
  return (await get<CryptoKey>('key', database))!;
}

async function encryptText(text: string): Promise<Encrypted> {
  // AES-GCM must not use the same IV twice with one key, so each encryption makes a new one.
  // Decryption needs it, so it is stored beside the data.
  const iv = crypto.getRandomValues(new Uint8Array(12));
  return {
    iv,
    data: await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await getKey(), new TextEncoder().encode(text)),
  };
}

async function decryptText({ iv, data }: Encrypted): Promise<string> {
  return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await getKey(), data));
}

/**
 * The prefix keeps a secret that is itself named `key` from overwriting the encryption key.
 */
const entryOf = (name: string) => `secret ${name}`;

export const secrets = orMemory<SecretStorage>({
  read: async (keys) => {
    const ciphertexts = await getMany<Encrypted | undefined>(keys.map(entryOf), database);
    const entries: Record<string, string> = {};
    // `getMany` returns results in the order of the requested keys, with undefined for missing
    // ones, so the index pairs them up.
    for (const [index, name] of keys.entries())
      if (ciphertexts[index]) entries[name] = await decryptText(ciphertexts[index]);
    return entries;
  },
  write: async (entries, removed = []) => {
    // Encrypts everything before writing, because an IndexedDB transaction would not stay open
    // while waiting for `crypto.subtle`.
    const ciphertexts = await Promise.all(
      Object.entries(entries).map(async ([name, text]): Promise<[string, Encrypted]> => [
        entryOf(name),
        await encryptText(text),
      ]),
    );
    await setMany(ciphertexts, database);
    await delMany(removed.map(entryOf), database);
  },
  remove: async (keys) => delMany(keys.map(entryOf), database),
});
