/**
 * Pictures reach the app as addresses in the media store. None is loaded as it is stored: the optimiser, or the image
 * CDN before it where there is one, serves it in the size that a view needs.
 */
import { PixelRatio } from 'react-native';
import { localFileAddress } from '@/platform/files/localFile';
import { AppConstants } from '@/src/core/constants';
import { decodeText } from '@/src/core/decodeText';
import { AuthService } from './AuthService';

/**
 * The sizes in which pictures come: for the whole screen, for its width (`card`), for half of it, for a row of a list, for a
 * face. `original` is the file itself.
 */
export type ImageFormat = 'original' | 'fullScreen' | 'card' | 'thumb' | 'smallThumb' | 'profile';
export type ImageResolution = 'sd' | 'hd';

/** What to load for a picture; without `uri` there is none. */
export type ComputedUri = {
  uri?: string;
  /** Names the size variant of this picture. */
  key?: string;
  /** False for an address that is used as it is. */
  multiRes?: boolean;
  headers?: { Authorization: string };
  /** What to load when `uri` fails. */
  fallback?: ComputedUri;
};

const NOTHING: ComputedUri = {};
const MAX_REMEMBERED = 1000;
/** The records of one authorization: none outlives a new token or another user. */
const remembered = new Map<string, ComputedUri>();
let rememberedFor = '';

/** The same request gives the same record, so that a view which is drawn again does not load its picture again. */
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

/** Only the media store may see the user's token. An animated GIF would lose its movement in the optimiser. */
function isInMediaStore(address: string) {
  const store = AppConstants.IMAGE_OPTI_USE_FOR;
  return store !== '' && address.startsWith(store.endsWith('/') ? store : `${store}/`) && !address.includes('.gif');
}

/** The picture from the CDN when there is one, else from the optimiser, which alone asks who wants it. */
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

/** Escapes what an address cannot hold and leaves what is escaped already; one with a broken escape stays as it is. */
export function escapeAddress(address: string) {
  if (address.startsWith('data:') || /%(?![\da-f]{2})/i.test(address)) return address;
  return encodeURI(address).replaceAll(/%25([\da-f]{2})/gi, '%$1');
}
