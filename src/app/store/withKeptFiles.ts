import { keptFiles } from '@/platform/storage/keptFiles';
import type { Storage } from '@/platform/storage/storage.types';

/** Keeps the URIs of files awaiting upload valid, although a restart or an app update may move the files. */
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
