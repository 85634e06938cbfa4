import { keptPictures } from '@/platform/storage/keptPictures';
import type { PictureOwner } from '@/platform/storage/keptPictures.types';
import { computeUri } from './imageUri';

const IS_PICTURE = /^https?:.+\.(?:svg|png|jpe?g|webp)$/i;

/** The addresses of all pictures that stand somewhere in a piece of content. */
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

/** Lets content be seen without a network: the pictures of these, and no others of the kind, stay on the device. The smaller variant has to do. */
export const keepPictures = (owner: PictureOwner, contents: readonly unknown[]): Promise<void> =>
  keptPictures.keep(
    owner,
    picturesIn(contents).map((address) => ({ address, ...computeUri({ uri: address }, 'fullScreen', 'sd') })),
  );
