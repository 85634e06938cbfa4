import { createStore, delMany, get, getMany, setMany, update } from 'idb-keyval';
import type { SecretStorage } from './storage.types';

/** In the browser secrets are encrypted with a key that the page can use but nobody can read out. */
const database = createStore('secrets', 'entries');
type Sealed = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };

let key: Promise<CryptoKey> | undefined;
async function openKey(): Promise<CryptoKey> {
  const stored = await get<CryptoKey>('key', database);
  if (stored) return stored;
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // Another window may have made one meanwhile: the first holds.
  await update<CryptoKey>('key', (known) => known ?? fresh, database);
  return (await get<CryptoKey>('key', database))!;
}

async function seal(text: string): Promise<Sealed> {
  const iv = crypto.getRandomValues(new Uint8Array(12));
  return {
    iv,
    data: await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await (key ??= openKey()),
      new TextEncoder().encode(text),
    ),
  };
}

async function unseal({ iv, data }: Sealed): Promise<string> {
  return new TextDecoder().decode(
    await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await (key ??= openKey()), data),
  );
}

const entryOf = (name: string) => `secret ${name}`;

export const secrets: SecretStorage = {
  read: async (keys) => {
    const sealed = await getMany<Sealed | undefined>(keys.map(entryOf), database);
    const entries: Record<string, string> = {};
    for (const [index, name] of keys.entries()) if (sealed[index]) entries[name] = await unseal(sealed[index]);
    return entries;
  },
  write: async (entries, removed = []) => {
    const sealed = await Promise.all(
      Object.entries(entries).map(async ([name, text]): Promise<[string, Sealed]> => [entryOf(name), await seal(text)]),
    );
    await setMany(sealed, database);
    await delMany(removed.map(entryOf), database);
  },
  remove: async (keys) => delMany(keys.map(entryOf), database),
};
