/** An image to cache for offline use. `url` is the cache key; `uri` and `headers` are used to download the image. */
export type ImageToCache = { url: string; uri?: string; headers?: { Authorization: string } };

export type ImageOwner = 'lessons' | 'insights';

export type OfflineImages = {
  /** Makes the cache hold exactly these images for the owner: downloads missing images and deletes all others. */
  keep(owner: ImageOwner, images: readonly ImageToCache[]): Promise<void>;
  /** Returns the local URI of a cached image, or undefined if it is not cached. */
  find(url: string): Promise<string | undefined>;
};
