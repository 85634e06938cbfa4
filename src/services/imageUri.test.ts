/*
 * Checks which address, headers and fallback an image gets under different settings, screen
 * densities and tokens. The settings are restored before each test, but the module's source cache
 * lives on between tests, and its key contains neither the settings nor the token. A test that
 * changes a setting for an address computed earlier must therefore call `clear` first, or it gets
 * the old source.
 */
import { PixelRatio } from 'react-native';
import { AppConstants } from '@/src/core/constants';
import { computeUri } from './imageUri';

const STORE = 'https://media.example.com/';
const WHO = 'Bearer token';
const picture = `${STORE}faces/team 1/a.jpg`;

beforeEach(() => {
  Object.assign(AppConstants, {
    IMAGE_OPTI_USE_FOR: STORE,
    IMAGE_OPTI_URL: 'https://api.example.com/image/',
    IMAGE_CDN: undefined,
  });
});
/**
 * Another token makes `computeUri` empty its cache. The next call with `WHO` empties it again, so
 * the entry for 'x' does not stay either.
 */
const clear = () => computeUri({ uri: 'x' }, 'card', 'sd', 'someone else');

test("loads an uploaded image through the resizing service, with the user's auth token", () => {
  expect(computeUri({ uri: picture }, 'card', 'hd', WHO)).toEqual({
    uri: `https://api.example.com/image/company?res=hd&format=card&link=${encodeURIComponent(picture)}`,
    key: `${picture}hdcard`,
    multiRes: true,
    headers: { Authorization: WHO },
  });
  expect(computeUri({ uri: picture }, 'original', 'hd', WHO)).toMatchObject({
    uri: picture,
    headers: { Authorization: WHO },
  });
});

test('if a CDN is configured, images load from there, without the auth token', () => {
  clear();
  AppConstants.IMAGE_CDN = 'https://cdn.example.com/';
  const record = computeUri({ uri: picture }, 'card', 'hd', WHO);
  // Here `faces` is taken as the container and `team 1/a.jpg` as the path. The size prefix goes
  // between them, and the slash inside the path stays unescaped.
  expect(record.uri).toBe('https://cdn.example.com/faces/hd_card_team%201/a.jpg');
  expect(record.headers).toBeUndefined();
  expect(record.fallback?.uri).toContain('company?res=hd&format=card');
  // With a single path segment, the host itself becomes the container. An original gets no size
  // prefix.
  expect(computeUri({ uri: `${STORE}a.jpg` }, 'original', 'hd', WHO).uri).toBe(
    'https://cdn.example.com/media.example.com/a.jpg',
  );
});

test.each([
  ['a URL on another host', 'https://else.example.com/a.jpg'],
  ['a URL on a look-alike host', 'https://media.example.com.evil.test/a.jpg'],
  ['a GIF', `${STORE}faces/a.gif`],
  ['a data URI', 'data:image/png;base64,iVBORw0KGgo='],
  ['a signed URL', 'https://else.example.com/a.jpg?signature=a%2Bb%26c'],
  ['a URL with a malformed escape', 'https://else.example.com/100%.jpg'],
])('an image URL that cannot be resized is used unchanged, without the auth token: %s', (_, uri) => {
  // Set without the final slash, which `computeUri` adds before it compares. A bare prefix check
  // would accept the look-alike host.
  AppConstants.IMAGE_OPTI_USE_FOR = 'https://media.example.com';
  // In the signed URL, `%2B` first becomes `%252B` and is then turned back, so the signature
  // survives.
  expect(computeUri({ uri }, 'card', 'hd', WHO)).toEqual({ uri, key: `${uri}hdcard`, multiRes: false });
});

test('images load without the auth token if no host for uploaded images is configured', () => {
  clear();
  AppConstants.IMAGE_OPTI_USE_FOR = '';
  expect(computeUri({ uri: picture }, 'card', 'hd', WHO)).toMatchObject({
    uri: `${STORE}faces/team%201/a.jpg`,
    multiRes: false,
  });
});

test("an image's source object is reused until the requested size, the resolution or the auth token changes", () => {
  const first = computeUri({ uri: picture }, 'card', 'hd', WHO);
  // Compares identity, since an equal but new object would not show that the cache was used.
  expect(computeUri({ uri: picture }, 'card', 'hd', WHO)).toBe(first);
  expect(computeUri({ uri: picture }, 'thumb', 'hd', WHO).uri).toContain('format=thumb');
  expect(computeUri({ uri: picture }, 'card', 'hd', 'Bearer other').headers).toEqual({ Authorization: 'Bearer other' });
});

test('low-density screens get low-resolution images', () => {
  const ratio = jest.spyOn(PixelRatio, 'get');
  const resolutionAt = (value: number) => {
    ratio.mockReturnValue(value);
    // Passing `undefined` selects the default resolution, which reads the pixel ratio on every
    // call. 1.5 is the highest ratio that still gives `sd`.
    return computeUri({ uri: picture }, 'card', undefined, WHO).key;
  };
  expect([resolutionAt(1.5), resolutionAt(2)]).toEqual([`${picture}sdcard`, `${picture}hdcard`]);
});

test('returns an empty image source for a missing URL', () => {
  expect(computeUri({ uri: '' }, 'card', 'hd', WHO)).toEqual({});
  expect(computeUri(undefined, 'card', 'hd', WHO)).toEqual({});
});
