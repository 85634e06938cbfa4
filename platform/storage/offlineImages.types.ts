/**
 * An image to cache for offline use. `url` is the URL by which a lesson or insight refers to it, and the cache key.
 * `uri` and `headers` are for the download request.
 */
export type ImageToCache = { url: string; uri?: string; headers?: { Authorization: string } };

/** The kind of content that a cached image belongs to. */
export type ImageOwner = 'lessons' | 'insights';

/** A cache of images for offline use. */
export type OfflineImages = {
  /**
   * Makes the cache for lessons or for insights (`owner`) hold exactly these images: downloads the missing ones and
   * deletes the rest. A failed download is retried on the next call.
   */
  keep(owner: ImageOwner, images: readonly ImageToCache[]): Promise<void>;
  /** Returns the local URI of a cached image, or undefined if it is not cached. */
  find(url: string): Promise<string | undefined>;
};
