import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { Image } from 'react-native';
import type { ImageLimit, PickedFile } from './pickers.types';

type Size = { width: number; height: number };

/** Image formats that every phone and browser can display. iPhones shoot HEIC, which is not one of them. */
const WIDELY_SUPPORTED = /^image\/(jpe?g|png|gif|webp)$/;

export const images = {
  /** The image's size in pixels, or undefined if the file is not an image. */
  sizeOf: (uri: string): Promise<Size | undefined> =>
    // Uses callbacks, because `Image.getSize` returns no promise in react-native-web.
    new Promise((done) => {
      Image.getSize(
        uri,
        (width, height) => done({ width, height }),
        () => done(undefined),
      );
    }),
  /** Returns a JPEG copy if the image exceeds `maxSide` pixels or has a rare format, else the original URI. */
  limit: async (
    uri: string,
    maxSide: number,
    quality: number,
    mime = 'image/jpeg',
    known?: Partial<Size>,
  ): Promise<string> => {
    // Measure the image only if its size is unknown, because iOS decodes the whole image for that.
    const size = known?.width && known.height ? { width: known.width, height: known.height } : await images.sizeOf(uri);
    if (!size) return uri;
    const isTooLarge = Math.max(size.width, size.height) > maxSide;
    if (!isTooLarge && WIDELY_SUPPORTED.test(mime)) return uri;
    // Scaled down while decoding: at full size, a large photo could exhaust a phone's memory, and blocks a browser.
    const copy = ImageManipulator.manipulate(uri, { maxWidth: maxSide, maxHeight: maxSide });
    const image = await copy.renderAsync();
    try {
      return (await image.saveAsync({ format: SaveFormat.JPEG, compress: quality })).uri;
    } finally {
      // A decoded image takes tens of megabytes, so release it without waiting for garbage collection.
      image.release();
      copy.release();
    }
  },
};

/** Downscales or converts a picked image for upload, and adds the dimensions of the file. Videos are unchanged. */
export async function shrinkPickedFile(picked: PickedFile, { maxSide, quality }: ImageLimit): Promise<PickedFile> {
  if (picked.mime?.startsWith('video')) return picked;
  const uri = await images.limit(picked.uri, maxSide, quality, picked.mime, picked).catch((error: unknown) => {
    console.warn('an image is uploaded in its original size:', error);
    return picked.uri;
  });
  const file: PickedFile =
    uri === picked.uri
      ? picked
      : { uri, source: picked.source, name: picked.name?.replace(/\.\w+$/, '.jpg'), mime: 'image/jpeg' };
  return file.width && file.height ? file : { ...file, ...(await images.sizeOf(uri)) };
}

/** Downscales images one at a time, because ten at once would exhaust a phone's memory. */
export async function shrinkPickedFiles(picked: readonly PickedFile[], limit?: ImageLimit): Promise<PickedFile[]> {
  if (!limit) return [...picked];
  const shrunk: PickedFile[] = [];
  for (const file of picked) shrunk.push(await shrinkPickedFile(file, limit));
  return shrunk;
}
