import type { KeptPictures } from './keptPictures.types';

/** Browsers have no such store for pages that came over an open line. */
const open = (owner: string) => ('caches' in globalThis ? caches.open(`pictures of ${owner}`) : undefined);

/** By address, where a kept picture can be had as long as this page is open. */
const found = new Map<string, string>();

export const keptPictures: KeptPictures = {
  async keep(owner, pictures) {
    const store = await open(owner);
    if (!store) return;
    const wanted = new Set(pictures.map(({ address }) => address));
    for (const { url } of await store.keys()) if (!wanted.has(url)) await store.delete(url);
    for (const { address, uri, headers } of pictures) {
      if (!uri || (await store.match(address))) continue;
      try {
        const response = await fetch(uri, { headers });
        if (response.ok) await store.put(address, response);
      } catch {
        // It is tried again next time.
      }
    }
  },
  async find(address) {
    const known = found.get(address);
    if (known) return known;
    const picture = 'caches' in globalThis ? await caches.match(address) : undefined;
    if (!picture) return undefined;
    const place = URL.createObjectURL(await picture.blob());
    found.set(address, place);
    return place;
  },
};
