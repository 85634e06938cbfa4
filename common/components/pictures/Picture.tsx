import { Image, type ImageProps } from 'expo-image';
import type { ComputedUri } from '@/src/services/imageUri';

export type PictureProps = Omit<ImageProps, 'source' | 'placeholder' | 'transition'> & {
  /** A record of `computeUri`, or a picture that travels with the app. */
  source: ComputedUri | number;
  /** Draws nothing until the picture is there, in place of a light grey. */
  isClear?: boolean;
  /** Comes gently, unless it was there at once; true without a value. */
  fades?: boolean;
};

/** Faint enough for light and for dark ground. */
const GREY = {
  uri: 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNoUAEAAScApc2Qzm4AAAAASUVORK5CYII=',
};

const FADE = { duration: 150, skipOnCacheHit: 'all' } as const;

/** Draws one picture as it is told to; `ImageOpti` decides which. */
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
