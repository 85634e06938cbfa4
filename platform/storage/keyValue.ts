import { openStorage } from './storage';

/**
 * Small marks that the device keeps for whoever uses it, such as a permission that was asked for. Signing out empties
 * it. The app's state is stored elsewhere.
 */
const storage = openStorage('marks');

export const keyValue = {
  get: async (key: string): Promise<string | undefined> => (await storage.read([key]))[key],
  set: (key: string, value: string): Promise<void> => storage.write({ [key]: value }),
  clear: async (): Promise<void> => storage.remove(await storage.keys()),
};
