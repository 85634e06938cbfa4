import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { Image } from 'react-native';

type Size = { width: number; height: number };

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
  /** The picture itself, or when its longer side has more than `maxSide` pixels a smaller copy. */
  limit: async (address: string, maxSide: number, quality: number): Promise<string> => {
    const { width = 0, height = 0 } = (await pictures.sizeOf(address)) ?? {};
    if (Math.max(width, height) <= maxSide) return address;
    const picture = await ImageManipulator.manipulate(address)
      .resize(width > height ? { width: maxSide } : { height: maxSide })
      .renderAsync();
    return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: quality })).uri;
  },
};
