import { keptFiles } from '@/platform/storage/keptFiles';
import type { Storage } from '@/platform/storage/storage.types';

/**
 * Wraps a storage so that persisted URIs of files awaiting upload stay valid. A local file's URI can change between
 * launches, so it is stored in a launch-independent form and converted back on reading.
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
