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
  limit: async (address: string, maxSide: number, quality: number, mime = 'image/jpeg'): Promise<string> => {
    const size = await pictures.sizeOf(address);
    if (!size) return address;
    const isTooLarge = Math.max(size.width, size.height) > maxSide;
    if (!isTooLarge && COMMON.test(mime)) return address;
    const copy = ImageManipulator.manipulate(address);
    if (isTooLarge) copy.resize(size.width > size.height ? { width: maxSide } : { height: maxSide });
    return (await (await copy.renderAsync()).saveAsync({ format: SaveFormat.JPEG, compress: quality })).uri;
  },
};

/** A picked picture as it is to be sent. */
export async function limitPicked(picked: PickedFile, { maxSide, quality }: PickPictures): Promise<PickedFile> {
  const uri = await pictures.limit(picked.uri, maxSide, quality, picked.mime);
  return uri === picked.uri ? picked : { uri, name: picked.name?.replace(/\.\w+$/, '.jpg'), mime: 'image/jpeg' };
}
