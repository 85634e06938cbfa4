import { keptFiles } from '@/platform/storage/keptFiles';
import type { Storage } from '@/platform/storage/storage.types';

/**
 * Wraps a storage to convert the URIs of unsent files to a stable form and back, because they change between launches.
 */
export const withKeptFiles = (storage: Storage): Storage => ({
  ...storage,
  async readAll() {
    const texts = Object.entries(await storage.readAll());
    return Object.fromEntries(
      await Promise.all(texts.map(async ([key, text]) => [key, await keptFiles.fromStored(text)])),
    );
  },
  write: (entries, removed) =>
    storage.write(
      Object.fromEntries(Object.entries(entries).map(([key, text]) => [key, keptFiles.toStored(text)])),
      removed,
    ),
});
