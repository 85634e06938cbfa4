import type { OfflineImages } from './offlineImages.types';

/** The Cache API is unavailable on pages served over plain HTTP. */
const open = (owner: string) => ('caches' in globalThis ? caches.open(`pictures of ${owner}`) : undefined);

/** Maps image URLs to the blob URLs of their cached copies, which are valid until the page reloads. */
const found = new Map<string, string>();

export const offlineImages: OfflineImages = {
  async keep(owner, images) {
    const store = await open(owner);
    if (!store) return;
    // The cache's keys are percent-encoded, so encode these URLs too.
    const wanted = new Set(images.map(({ url }) => new Request(url).url));
    for (const { url } of await store.keys()) if (!wanted.has(url)) await store.delete(url);
    for (const { url, uri, headers } of images) {
      if (!uri || (await store.match(url))) continue;
      try {
        const response = await fetch(uri, { headers });
        if (response.ok) await store.put(url, response);
      } catch {
        // Ignore a failed download: the image is tried again the next time the cache is updated.
      }
    }
  },
  async find(url) {
    const known = found.get(url);
    if (known) return known;
    const cached = 'caches' in globalThis ? await caches.match(url) : undefined;
    if (!cached) return undefined;
    const blobUrl = URL.createObjectURL(await cached.blob());
    found.set(url, blobUrl);
    return blobUrl;
  },
};
