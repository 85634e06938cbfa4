import * as SecureStore from 'expo-secure-store';
import type { SecretStorage } from './storage.types';

/** The keychain accepts only short values, so a secret is stored in pieces of this length. */
const CHUNK_LENGTH = 1800;
/** Each secret alternates between two slots. If the app is killed while writing, the old value is still there. */
const SLOTS = ['a', 'b'] as const;

/** A push notification may start the app while the phone is locked, so the token must be readable then. */
const OPTIONS = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

async function readChunks(key: string): Promise<string | undefined> {
  const current = await SecureStore.getItemAsync(key);
  if (current === null) return undefined;
  const [slot, count] = current.split('.');
  let text = '';
  for (let index = 0; index < Number(count); index += 1)
    text += (await SecureStore.getItemAsync(`${key}.${slot}.${index}`)) ?? '';
  return text;
}

async function removeSlot(name: string) {
  for (let index = 0; (await SecureStore.getItemAsync(`${name}.${index}`)) !== null; index += 1)
    await SecureStore.deleteItemAsync(`${name}.${index}`);
}

async function writeChunks(key: string, text: string) {
  const [older, newer] = (await SecureStore.getItemAsync(key))?.startsWith('a') ? SLOTS : SLOTS.toReversed();
  const count = Math.ceil(text.length / CHUNK_LENGTH);
  for (let index = 0; index < count; index += 1) {
    await SecureStore.setItemAsync(
      `${key}.${newer}.${index}`,
      text.slice(index * CHUNK_LENGTH, (index + 1) * CHUNK_LENGTH),
      OPTIONS,
    );
  }
  await SecureStore.setItemAsync(key, `${newer}.${count}`, OPTIONS);
  await removeSlot(`${key}.${older}`);
}

async function removeChunks(key: string) {
  await SecureStore.deleteItemAsync(key);
  for (const slot of SLOTS) await removeSlot(`${key}.${slot}`);
}

/** Encrypted storage for tokens and other secrets. */
export const secrets: SecretStorage = {
  read: async (keys) => {
    const entries: Record<string, string> = {};
    for (const key of keys) {
      const text = await readChunks(key);
      if (text !== undefined) entries[key] = text;
    }
    return entries;
  },
  write: async (entries, removed = []) => {
    for (const [key, text] of Object.entries(entries)) await writeChunks(key, text);
    for (const key of removed) await removeChunks(key);
  },
  remove: async (keys) => {
    for (const key of keys) await removeChunks(key);
  },
};
