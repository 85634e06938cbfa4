import * as SecureStore from 'expo-secure-store';
import type { SecretStorage } from './storage.types';

/**
 * The keychain takes only short values, so a text is kept in pieces: "name.a.0", "name.a.1" and so on. The next text goes
 * into an edition of its own, "name.b.0", and the entry "name" says which one counts, with its number of pieces: an app
 * that is killed while it writes leaves the earlier text whole.
 */
const PIECE = 1800;
const EDITIONS = ['a', 'b'] as const;

/**
 * A push can start the app while the phone is locked. Without this the token could not be read then, and its user would be
 * signed out. It stays on this phone: another one would get it from a backup.
 */
const OPTIONS = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

async function readPieces(key: string): Promise<string | undefined> {
  const current = await SecureStore.getItemAsync(key);
  if (current === null) return undefined;
  const [edition, count] = current.split('.');
  let text = '';
  for (let index = 0; index < Number(count); index += 1)
    text += (await SecureStore.getItemAsync(`${key}.${edition}.${index}`)) ?? '';
  return text;
}

async function removeEdition(name: string) {
  for (let index = 0; (await SecureStore.getItemAsync(`${name}.${index}`)) !== null; index += 1)
    await SecureStore.deleteItemAsync(`${name}.${index}`);
}

async function writePieces(key: string, text: string) {
  const [older, newer] = (await SecureStore.getItemAsync(key))?.startsWith('a') ? EDITIONS : EDITIONS.toReversed();
  const count = Math.ceil(text.length / PIECE);
  for (let index = 0; index < count; index += 1) {
    await SecureStore.setItemAsync(`${key}.${newer}.${index}`, text.slice(index * PIECE, (index + 1) * PIECE), OPTIONS);
  }
  await SecureStore.setItemAsync(key, `${newer}.${count}`, OPTIONS);
  await removeEdition(`${key}.${older}`);
}

async function removePieces(key: string) {
  await SecureStore.deleteItemAsync(key);
  for (const edition of EDITIONS) await removeEdition(`${key}.${edition}`);
}

/** What must not lie on the device in the clear. */
export const secrets: SecretStorage = {
  read: async (keys) => {
    const entries: Record<string, string> = {};
    for (const key of keys) {
      const text = await readPieces(key);
      if (text !== undefined) entries[key] = text;
    }
    return entries;
  },
  write: async (entries, removed = []) => {
    for (const [key, text] of Object.entries(entries)) await writePieces(key, text);
    for (const key of removed) await removePieces(key);
  },
  remove: async (keys) => {
    for (const key of keys) await removePieces(key);
  },
};
