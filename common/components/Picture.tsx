import { Image, type ImageProps } from 'expo-image';
import type { ComputedUri } from '@/src/services/imageAddress';

export type PictureProps = Omit<ImageProps, 'source' | 'placeholder'> & {
  /** A record of `computeUri`, or a picture that travels with the app. */
  source: ComputedUri | number;
  /** Draws nothing until the picture is there, in place of a light grey. */
  isClear?: boolean;
};

const GREY = { uri: 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAAAAAA6fptVAAAACklEQVR4nGN4BwAA8ADv8GkuoQAAAABJRU5ErkJggg==' };

/** Draws one picture as it is told to; `ImageOpti` decides which. */
export function Picture({ source, isClear = false, ...rest }: PictureProps) {
  if (typeof source === 'number') return <Image {...rest} source={source} />;
  const { uri, headers, key } = source;
  if (!headers) return <Image {...rest} source={uri} />;
  return <Image {...rest} placeholder={isClear ? null : GREY} placeholderContentFit="cover" source={{ uri, headers, cacheKey: key }} />;
}
