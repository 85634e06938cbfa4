/** `url` is the image's URL in the content and its cache key. `uri` and `headers` are used to download it. */
export type ImageToCache = { url: string; uri?: string; headers?: { Authorization: string } };

/** The kind of content that a cached image belongs to. */
export type ImageOwner = 'lessons' | 'insights';

/** A cache of images for offline use. */
export type OfflineImages = {
  /**
   * Makes the cache of `owner` hold exactly these images: downloads the missing ones and deletes the rest. A failed
   * download is retried on the next call.
   */
  keep(owner: ImageOwner, images: readonly ImageToCache[]): Promise<void>;
  /** Returns the local URI of a cached image, or undefined if it is not cached. */
  find(url: string): Promise<string | undefined>;
};
