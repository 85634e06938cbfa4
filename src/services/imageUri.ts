/**
 * Turns media store URLs into image sources. The image optimizer, or the CDN in front of it if there is one, serves
 * each image in the size that a view needs.
 */
import { PixelRatio } from 'react-native';
import { localFileAddress } from '@/platform/files/localFile';
import { AppConstants } from '@/src/core/constants';
import { decodeText } from '@/src/core/decodeText';
import { AuthService } from './AuthService';

/**
 * The image size variants: full screen, screen width (`card`), half width (`thumb`), list row (`smallThumb`) and avatar
 * (`profile`). `original` is the unresized file.
 */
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
const MAX_REMEMBERED = 1000;
/** The cache of computed sources. Cleared whenever the token changes. */
const remembered = new Map<string, ComputedUri>();
let rememberedFor = '';

/** Computes an image's source. Memoized, so that a re-render does not reload the image. */
export function computeUri(
  source: { uri?: string | null } | null | undefined,
  format: ImageFormat,
  res: ImageResolution = PixelRatio.get() <= 1.5 ? 'sd' : 'hd',
  authorization = AuthService.getService().getToken(),
): ComputedUri {
  const address = source?.uri;
  if (!address) return NOTHING;
  if (authorization !== rememberedFor || remembered.size >= MAX_REMEMBERED) remembered.clear();
  rememberedFor = authorization;
  const key = `${address}${res}${format}`;
  const known = remembered.get(key);
  if (known) return known;
  const record = isInMediaStore(address)
    ? { key, multiRes: true, ...variantOf(address, format, res, authorization) }
    : { key, multiRes: false, uri: localFileAddress(escapeAddress(address)) };
  remembered.set(key, record);
  return record;
}

/**
 * Only media store URLs may get the user's token. GIFs are excluded, because the optimizer would drop their animation.
 */
function isInMediaStore(address: string) {
  const store = AppConstants.IMAGE_OPTI_USE_FOR;
  return store !== '' && address.startsWith(store.endsWith('/') ? store : `${store}/`) && !address.includes('.gif');
}

/**
 * The CDN source if a CDN is configured, else the optimizer source. Only the optimizer gets the authorization header.
 */
function variantOf(address: string, format: ImageFormat, res: ImageResolution, Authorization: string): ComputedUri {
  const link = encodeURIComponent(decodeText(address));
  const uri =
    format === 'original' ? address : `${AppConstants.IMAGE_OPTI_URL}company?res=${res}&format=${format}&link=${link}`;
  const served = { uri, headers: { Authorization } };

  const [, container, path] = /^(?:https?:\/\/)?(?:[^/]+\/)?([^/]+)\/(.+)$/.exec(address) ?? [];
  if (!AppConstants.IMAGE_CDN || !container || !path) return served;
  const file = encodeURIComponent(decodeText(path)).replaceAll('%2F', '/');
  return {
    uri: `${AppConstants.IMAGE_CDN}${container}/${format === 'original' ? '' : `${res}_${format}_`}${file}`,
    fallback: served,
  };
}

/** Percent-encodes a URL without double-encoding it. Data URIs and URLs with a malformed escape are left unchanged. */
export function escapeAddress(address: string) {
  if (address.startsWith('data:') || /%(?![\da-f]{2})/i.test(address)) return address;
  return encodeURI(address).replaceAll(/%25([\da-f]{2})/gi, '%$1');
}
