import { Image, type ImageProps } from 'expo-image';
import type { ComputedUri } from '@/src/services/imageAddress';
import { picturePlaceholder } from './picturePlaceholder';

export type PictureProps = Omit<ImageProps, 'source'> & {
  /** A record of `computeUri`, or a picture that travels with the app. */
  source: ComputedUri | number;
};

/** Draws one picture as it is told to; `ImageOpti` decides which. */
export function Picture({ source, ...rest }: PictureProps) {
  if (typeof source === 'number' || !source.headers) return <Image {...rest} source={typeof source === 'number' ? source : source.uri} />;
  const { uri, headers, key } = source;
  return <Image {...picturePlaceholder} {...rest} source={{ uri, headers, cacheKey: key }} />;
}
