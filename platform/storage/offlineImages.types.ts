/** An image to cache for offline use. `url` is the cache key; `uri` and `headers` are used to download the image. */
export type ImageToCache = { url: string; uri?: string; headers?: { Authorization: string } };

/** The kind of content that a cached image belongs to. */
export type ImageOwner = 'lessons' | 'insights';

/** A cache of images for offline use. */
export type OfflineImages = {
  /**
   * Updates the cached images of lessons, or of insights, to exactly this list: downloads missing ones and deletes the
   * rest.
   */
  keep(owner: ImageOwner, images: readonly ImageToCache[]): Promise<void>;
  /** Returns the local URI of a cached image, or undefined if it is not cached. */
  find(url: string): Promise<string | undefined>;
};
