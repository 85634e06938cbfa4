/** Finds the source from which an uploaded image loads in the size that a view needs. */
import { PixelRatio } from 'react-native';
import { toFileUri } from '@/platform/files/localFile';
import { AppConstants } from '@/src/core/constants';
import { decodeText } from '@/src/core/decodeText';
import { AuthService } from './AuthService';

/** Image sizes: `card` is as wide as the screen, `thumb` half as wide, and `smallThumb` fits a list row. */
export type ImageFormat = 'original' | 'fullScreen' | 'card' | 'thumb' | 'smallThumb' | 'profile';
export type ImageResolution = 'sd' | 'hd';

/** An image source. Without `uri` there is no image. */
export type ComputedUri = {
  uri?: string;
  /** The cache key of this size variant. */
  key?: string;
  /** False if the URL has no size variants and is used unchanged. */
  multiRes?: boolean;
  headers?: { Authorization: string };
  /** The source to load if `uri` fails. */
  fallback?: ComputedUri;
};

const NOTHING: ComputedUri = {};
const MAX_CACHED = 1000;
/** Computed image sources. Cleared when the auth token changes, because the sources contain the token. */
const sourceCache = new Map<string, ComputedUri>();
let cachedForToken = '';

/** Computes an image's source. Memoized, so that a re-render does not reload the image. */
export function computeUri(
  source: { uri?: string | null } | null | undefined,
  format: ImageFormat,
  res: ImageResolution = PixelRatio.get() <= 1.5 ? 'sd' : 'hd',
  authorization = AuthService.getService().getToken(),
): ComputedUri {
  const url = source?.uri;
  if (!url) return NOTHING;
  if (authorization !== cachedForToken || sourceCache.size >= MAX_CACHED) sourceCache.clear();
  cachedForToken = authorization;
  const key = `${url}${res}${format}`;
  const known = sourceCache.get(key);
  if (known) return known;
  const record = isInMediaStore(url)
    ? { key, multiRes: true, ...variantOf(url, format, res, authorization) }
    : { key, multiRes: false, uri: toFileUri(escapeUrl(url)) };
  sourceCache.set(key, record);
  return record;
}

/** Whether an image is in the media storage and can be resized there. False for a GIF, which could stop moving. */
function isInMediaStore(url: string) {
  const store = AppConstants.IMAGE_OPTI_USE_FOR;
  return store !== '' && url.startsWith(store.endsWith('/') ? store : `${store}/`) && !url.includes('.gif');
}

/** The URL of a resized image: from the CDN if there is one, with the resizing service as the fallback. */
function variantOf(url: string, format: ImageFormat, res: ImageResolution, Authorization: string): ComputedUri {
  const link = encodeURIComponent(decodeText(url));
  const uri =
    format === 'original' ? url : `${AppConstants.IMAGE_OPTI_URL}company?res=${res}&format=${format}&link=${link}`;
  const served = { uri, headers: { Authorization } };

  const [, container, path] = /^(?:https?:\/\/)?(?:[^/]+\/)?([^/]+)\/(.+)$/.exec(url) ?? [];
  if (!AppConstants.IMAGE_CDN || !container || !path) return served;
  const file = encodeURIComponent(decodeText(path)).replaceAll('%2F', '/');
  return {
    uri: `${AppConstants.IMAGE_CDN}${container}/${format === 'original' ? '' : `${res}_${format}_`}${file}`,
    fallback: served,
  };
}

/** Percent-encodes a URL without double-encoding it. Data URIs and URLs with a malformed escape are left unchanged. */
export function escapeUrl(url: string) {
  if (url.startsWith('data:') || /%(?![\da-f]{2})/i.test(url)) return url;
  return encodeURI(url).replaceAll(/%25([\da-f]{2})/gi, '%$1');
}
