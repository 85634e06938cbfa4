import { offlineImages } from '@/platform/storage/offlineImages';
import type { ImageOwner } from '@/platform/storage/offlineImages.types';
import { computeUri } from './imageUri';

const IMAGE_URL = /^https?:.+\.(?:svg|png|jpe?g|webp)$/i;

/** Finds all image URLs at any depth of a content object. */
function findImageUrls(content: unknown): readonly string[] {
  const found = new Set<string>();
  function look(value: unknown) {
    if (typeof value === 'string') {
      if (IMAGE_URL.test(value)) found.add(value);
    } else if (typeof value === 'object' && value !== null) Object.values(value).forEach(look);
  }
  look(content);
  return [...found];
}

/** Caches the images in `contents` for offline use. Replaces all images that were cached for the same `owner`. */
export const cacheImagesOffline = (owner: ImageOwner, contents: readonly unknown[]): Promise<void> =>
  offlineImages.keep(
    owner,
    findImageUrls(contents).map((url) => ({ url, ...computeUri({ uri: url }, 'fullScreen', 'sd') })),
  );
