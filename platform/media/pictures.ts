import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { Image } from 'react-native';
import type { PickedFile, PickPictures } from './pickers.types';

type Size = { width: number; height: number };

/** What every phone and browser shows. iPhones take their pictures in another format. */
const COMMON = /^image\/(jpe?g|png|gif|webp)$/;

export const pictures = {
  /** In pixels; nothing for what is no picture. */
  sizeOf: (address: string): Promise<Size | undefined> =>
    // The browser's version knows no promise.
    new Promise((done) => {
      Image.getSize(
        address,
        (width, height) => done({ width, height }),
        () => done(undefined),
      );
    }),
  /**
   * The picture itself, or a JPEG copy when its longer side has more than `maxSide` pixels, or when it comes in a format
   * that others may not be able to show.
   */
  limit: async (
    address: string,
    maxSide: number,
    quality: number,
    mime = 'image/jpeg',
    known?: Partial<Size>,
  ): Promise<string> => {
    // An iPhone decodes a whole picture to find out how large it is.
    const size =
      known?.width && known.height ? { width: known.width, height: known.height } : await pictures.sizeOf(address);
    if (!size) return address;
    const isTooLarge = Math.max(size.width, size.height) > maxSide;
    if (!isTooLarge && COMMON.test(mime)) return address;
    const copy = ImageManipulator.manipulate(address);
    if (isTooLarge) copy.resize(size.width > size.height ? { width: maxSide } : { height: maxSide });
    const image = await copy.renderAsync();
    try {
      return (await image.saveAsync({ format: SaveFormat.JPEG, compress: quality })).uri;
    } finally {
      // A decoded picture takes 50 to 200 MB: it does not wait for the garbage collector.
      image.release();
      copy.release();
    }
  },
};

/** A picked image as it is sent, with the dimensions of that file. */
async function limitPicked(picked: PickedFile, { maxSide, quality }: PickPictures): Promise<PickedFile> {
  const uri = await pictures.limit(picked.uri, maxSide, quality, picked.mime, picked);
  const file: PickedFile =
    uri === picked.uri
      ? picked
      : { uri, source: picked.source, name: picked.name?.replace(/\.\w+$/, '.jpg'), mime: 'image/jpeg' };
  return file.width && file.height ? file : { ...file, ...(await pictures.sizeOf(uri)) };
}

/** Pictures are made smaller one after the other: ten at once are more than a phone can hold. Films stay as they are. */
export async function limitAll(picked: readonly PickedFile[], options: PickPictures): Promise<PickedFile[]> {
  const limited: PickedFile[] = [];
  for (const file of picked) limited.push(file.mime?.startsWith('video') ? file : await limitPicked(file, options));
  return limited;
}
