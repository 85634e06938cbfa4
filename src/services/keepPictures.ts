import { keptPictures } from '@/platform/storage/keptPictures';
import type { PictureOwner } from '@/platform/storage/keptPictures.types';
import { computeUri } from './imageUri';

const IS_PICTURE = /^https?:.+\.(?:svg|png|jpe?g|webp)$/i;

/** Finds all image URLs at any depth of a content object. */
function picturesIn(content: unknown): readonly string[] {
  const found = new Set<string>();
  function look(value: unknown) {
    if (typeof value === 'string') {
      if (IS_PICTURE.test(value)) found.add(value);
    } else if (typeof value === 'object' && value !== null) Object.values(value).forEach(look);
  }
  look(content);
  return [...found];
}

/** Caches the images of `contents` for offline use, in low resolution, and evicts the owner's other cached images. */
export const keepPictures = (owner: PictureOwner, contents: readonly unknown[]): Promise<void> =>
  keptPictures.keep(
    owner,
    picturesIn(contents).map((address) => ({ address, ...computeUri({ uri: address }, 'fullScreen', 'sd') })),
  );
