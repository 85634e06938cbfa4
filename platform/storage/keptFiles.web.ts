import { clear, createStore, del, get, keys, set } from 'idb-keyval';
import type { KeptFiles } from './keptFiles.types';

/** Milliseconds that a file stays in any case. */
const GRACE = 3_600_000;
const MARKER = '\u0001';
const STORED = new RegExp(`${MARKER}kept:[\\w-]+`, 'g');

type Kept = { file: Blob; at: number };

let opened: ReturnType<typeof createStore> | undefined;
const database = () => (opened ??= createStore('unsent', 'files'));

/** The browser gives each file an address that ends with the page; the name stays. */
const nameOf = new Map<string, string>();
const addressOf = new Map<string, Promise<string>>();

function open(name: string): Promise<string> {
  const known = addressOf.get(name);
  if (known) return known;
  const address = get<Kept>(name, database()).then((kept) => {
    if (!kept) return 'blob:gone';
    const made = URL.createObjectURL(kept.file);
    nameOf.set(made, name);
    return made;
  });
  addressOf.set(name, address);
  return address;
}

export const keptFiles: KeptFiles = {
  async keep(address) {
    const file = await (await fetch(address)).blob();
    const name = `kept:${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}`;
    // A browser that keeps nothing for this page still shows and sends the file.
    await set(name, { file, at: Date.now() } satisfies Kept, database()).catch(() => {});
    nameOf.set(address, name);
    addressOf.set(name, Promise.resolve(address));
    return address;
  },
  toStored: (text) =>
    text.includes('blob:')
      ? [...nameOf].reduce((rest, [address, name]) => rest.replaceAll(address, MARKER + name), text)
      : text,
  async fromStored(text) {
    const markers = [...new Set(text.match(STORED) ?? [])];
    const addresses = await Promise.all(
      markers.map((marker) => open(marker.slice(MARKER.length)).catch(() => 'blob:gone')),
    );
    return markers.reduce((rest, marker, index) => rest.replaceAll(marker, addresses[index]!), text);
  },
  async sweep(isNeeded) {
    for (const name of await keys<string>(database())) {
      const kept = await get<Kept>(name, database());
      if (kept && Date.now() - kept.at > GRACE && !isNeeded(await open(name))) await del(name, database());
    }
  },
  clear: () => clear(database()),
};
