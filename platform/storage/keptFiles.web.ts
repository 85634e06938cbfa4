import { clear, createStore, del, get, keys, set } from 'idb-keyval';
import { isStorageBlocked } from './blockedStorage.web';
import type { KeptFiles } from './keptFiles.types';

/** `sweep` never deletes files newer than this: another browser tab may still need them. */
const GRACE_PERIOD_MS = 3_600_000;
const MARKER = '\u0001';
const FILE_REFERENCE = new RegExp(`${MARKER}kept:[\\w-]+`, 'g');

type Kept = { file: Blob; at: number };

let opened: ReturnType<typeof createStore> | undefined;
const database = () => (opened ??= createStore('unsent', 'files'));

/** Maps blob URLs, which expire on reload, to the files' permanent keys in IndexedDB. */
const nameByUri = new Map<string, string>();
const uriByName = new Map<string, Promise<string>>();

function open(name: string): Promise<string> {
  const known = uriByName.get(name);
  if (known) return known;
  const uri = get<Kept>(name, database()).then((kept) => {
    if (!kept) return 'blob:gone';
    const made = URL.createObjectURL(kept.file);
    nameByUri.set(made, name);
    return made;
  });
  uriByName.set(name, uri);
  // After a failure, the next call reads the file again.
  uri.catch(() => uriByName.delete(name));
  return uri;
}

export const keptFiles: KeptFiles = {
  async keep(uri) {
    const file = await (await fetch(uri)).blob();
    const name = `kept:${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}`;
    // If the browser blocks IndexedDB, the file can still be shown and uploaded from memory.
    await set(name, { file, at: Date.now() } satisfies Kept, database()).catch(() => {});
    nameByUri.set(uri, name);
    uriByName.set(name, Promise.resolve(uri));
    return uri;
  },
  toStored: (text) =>
    text.includes('blob:')
      ? [...nameByUri].reduce((rest, [uri, name]) => rest.replaceAll(uri, MARKER + name), text)
      : text,
  async fromStored(text) {
    const references = [...new Set(text.match(FILE_REFERENCE) ?? [])];
    const uris = await Promise.all(references.map((reference) => open(reference.slice(MARKER.length))));
    return references.reduce((rest, reference, index) => rest.replaceAll(reference, uris[index]!), text);
  },
  async sweep(isNeeded) {
    if (await isStorageBlocked) return;
    for (const name of await keys<string>(database())) {
      const kept = await get<Kept>(name, database());
      if (kept && Date.now() - kept.at > GRACE_PERIOD_MS && !isNeeded(await open(name))) await del(name, database());
    }
  },
  clear: async () => ((await isStorageBlocked) ? undefined : clear(database())),
};
