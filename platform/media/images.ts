import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { Image } from 'react-native';
import { files } from '../files/files';
import type { ImageLimit, PickedFile } from './pickers.types';

type Size = { width: number; height: number };

/** Image formats that every phone and browser can display. iPhones shoot HEIC, which is not one of them. */
const WIDELY_SUPPORTED = /^image\/(jpe?g|png|gif|webp)$/;

/** iOS returns "ph://" URIs for photo library assets, which cannot be read as files. */
const isLibraryAsset = (uri: string) => uri.startsWith('ph:');
const typeOf = async (uri: string) => (isLibraryAsset(uri) ? 'image/heic' : await files.typeOf(uri));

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
  /**
   * Returns a copy if the image exceeds `maxSide` pixels or has a rare format, else the original. The copy is a JPEG,
   * or a PNG if the original is one, because a JPEG shows transparent areas in black.
   */
  limit: async (file: PickedFile, { maxSide, quality }: ImageLimit): Promise<PickedFile> => {
    const { uri, name, source, width, height } = file;
    const mime = file.mime ?? (await typeOf(uri)) ?? 'image/jpeg';
    // Measure the image only if its size is unknown, because iOS decodes the whole image for that.
    const size = width && height ? { width, height } : await images.sizeOf(uri);
    if (!size) return file;
    const isTooLarge = Math.max(size.width, size.height) > maxSide;
    if (!isTooLarge && WIDELY_SUPPORTED.test(mime) && !isLibraryAsset(uri)) return { ...file, ...size, mime };
    // Scaled down while decoding: at full size, a large photo could exhaust a phone's memory, and blocks a browser.
    const copy = ImageManipulator.manipulate(uri, { maxWidth: maxSide, maxHeight: maxSide });
    const image = await copy.renderAsync();
    const [format, extension] = mime === 'image/png' ? [SaveFormat.PNG, '.png'] : [SaveFormat.JPEG, '.jpg'];
    try {
      const saved = await image.saveAsync({ format, compress: quality });
      return {
        uri: saved.uri,
        name: name?.replace(/\.\w+$/, extension),
        mime: `image/${format}`,
        width: saved.width,
        height: saved.height,
        source,
      };
    } finally {
      // A decoded image takes tens of megabytes, so release it without waiting for garbage collection.
      image.release();
      copy.release();
    }
  },
};

/** Downscales or converts a picked image for upload, and adds the dimensions of the file. Videos are unchanged. */
export async function shrinkPickedFile(picked: PickedFile, limit: ImageLimit): Promise<PickedFile> {
  if (picked.mime?.startsWith('video')) return picked;
  const file = await images.limit(picked, limit).catch((error: unknown) => {
    console.warn('an image is uploaded in its original size:', error);
    return picked;
  });
  return file.width && file.height ? file : { ...file, ...(await images.sizeOf(file.uri)) };
}

/** Downscales images one at a time, because ten at once would exhaust a phone's memory. */
export async function shrinkPickedFiles(picked: readonly PickedFile[], limit?: ImageLimit): Promise<PickedFile[]> {
  if (!limit) return [...picked];
  const shrunk: PickedFile[] = [];
  for (const file of picked) shrunk.push(await shrinkPickedFile(file, limit));
  return shrunk;
}
