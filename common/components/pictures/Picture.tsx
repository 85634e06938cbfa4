import { Image, type ImageProps } from 'expo-image';
import type { ComputedUri } from '@/src/services/imageUri';

export type PictureProps = Omit<ImageProps, 'source' | 'placeholder' | 'transition'> & {
  /** A result of `computeUri`, or a bundled image. */
  source: ComputedUri | number;
  /** Stays transparent while loading, instead of showing a grey placeholder. */
  isClear?: boolean;
  /** Fades the image in, unless it was cached. Defaults to true. */
  fades?: boolean;
};

/** A translucent grey placeholder that works on light and dark backgrounds. */
const GREY = {
  uri: 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNoUAEAAScApc2Qzm4AAAAASUVORK5CYII=',
};

const FADE = { duration: 150, skipOnCacheHit: 'all' } as const;

/** Renders one image source. `ImageOpti` chooses the source. */
export function Picture({ source, isClear = false, fades = true, ...rest }: PictureProps) {
  if (typeof source === 'number') return <Image {...rest} source={source} />;
  const { uri, headers, key } = source;
  if (!headers) return <Image {...rest} source={uri} />;
  return (
    <Image
      {...rest}
      transition={fades ? FADE : null}
      placeholder={isClear ? null : GREY}
      placeholderContentFit="cover"
      source={{ uri, headers, cacheKey: key }}
    />
  );
}
