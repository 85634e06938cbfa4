import { openStorage } from './storage';

/** Persistent storage for small flags, e.g. whether a permission was requested. Cleared at sign-out. */
const storage = openStorage('marks');

export const keyValue = {
  get: async (key: string): Promise<string | undefined> => (await storage.read([key]))[key],
  set: (key: string, value: string): Promise<void> => storage.write({ [key]: value }),
  clear: async (): Promise<void> => storage.clear(),
};
