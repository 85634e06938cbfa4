import { Image, type ImageProps } from 'expo-image';
import type { ComputedUri } from '@/src/services/imageAddress';

export type PictureProps = Omit<ImageProps, 'source'> & {
  /** A record of `computeUri`, or a picture that travels with the app. */
  source: ComputedUri | number;
};

/** Draws one picture as it is told to; `ImageOpti` decides which. */
export const Picture = ({ source, ...rest }: PictureProps) => (
  <Image
    {...rest}
    source={typeof source === 'number' ? source : source.headers ? { uri: source.uri, headers: source.headers, cacheKey: source.key } : source.uri}
  />
);
