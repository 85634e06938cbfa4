import * as SecureStore from 'expo-secure-store';
import type { Storage } from './storage.types';

/** The keychain takes only short values, so a text is kept in pieces: "name.0", "name.1" and so on. */
const PIECE = 1800;

/**
 * A push can start the app while the phone is locked. Without this the token could not be read then, and its user would be
 * signed out. It stays on this phone: another one would get it from a backup.
 */
const OPTIONS = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

async function readPieces(key: string): Promise<string | undefined> {
  let text = '';
  for (let index = 0; ; index += 1) {
    const piece = await SecureStore.getItemAsync(`${key}.${index}`);
    if (piece === null) return index === 0 ? undefined : text;
    text += piece;
  }
}

async function removePieces(key: string, from = 0) {
  for (let index = from; (await SecureStore.getItemAsync(`${key}.${index}`)) !== null; index += 1) await SecureStore.deleteItemAsync(`${key}.${index}`);
}

async function writePieces(key: string, text: string) {
  const count = Math.max(1, Math.ceil(text.length / PIECE));
  for (let index = 0; index < count; index += 1) await SecureStore.setItemAsync(`${key}.${index}`, text.slice(index * PIECE, (index + 1) * PIECE), OPTIONS);
  await removePieces(key, count);
}

/** What must not lie on the device in the clear. It cannot list its keys: ask for them by name. */
export const secrets: Omit<Storage, 'keys'> = {
  read: async (keys) => {
    const entries: Record<string, string> = {};
    for (const key of keys) {
      const text = await readPieces(key);
      if (text !== undefined) entries[key] = text;
    }
    return entries;
  },
  write: async (entries) => {
    for (const [key, text] of Object.entries(entries)) await writePieces(key, text);
  },
  remove: async (keys) => {
    for (const key of keys) await removePieces(key);
  },
};
