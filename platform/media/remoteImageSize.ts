import { Image } from 'react-native';

type Size = { width: number; height: number };

/** A remote image's size in pixels. Rejects if the image cannot be loaded. */
export const remoteImageSize = (uri: string, headers: Record<string, string> = {}): Promise<Size> =>
  Image.getSizeWithHeaders(uri, headers);
