import { Image } from 'react-native';

type Size = { width: number; height: number };

/** A remote picture's own width and height in pixels. Fails when it cannot be read. */
export const pictureSize = (address: string, headers: Record<string, string> = {}): Promise<Size> =>
  Image.getSizeWithHeaders(address, headers);
