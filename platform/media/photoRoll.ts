import { File, Paths } from 'expo-file-system';
import { getAssetsAsync, requestPermissionsAsync } from 'expo-media-library/legacy';
import { freeFile } from '../files/files';
import type { PhotoRoll } from './photoRoll.types';
import { pictures } from './pictures';

/** An iPhone gives the name of an entry in its library, which nothing but the system can read. */
const isEntry = (address: string) => address.startsWith('ph:');

/** The caller may move or delete the file that it gets, so that must never be the user's original. */
async function copyToCache(address: string, name: string): Promise<string> {
  const copy = freeFile(name, Paths.cache);
  await new File(address).copy(copy);
  return copy.uri;
}

export const photoRoll: PhotoRoll = {
  read: async (first, after) => {
    const { granted } = await requestPermissionsAsync(false, ['photo']);
    if (!granted) return { photos: [] };
    const { assets, endCursor, hasNextPage } = await getAssetsAsync({
      first,
      after,
      mediaType: 'photo',
      sortBy: 'creationTime',
    });
    return {
      photos: assets.map(({ uri, filename }) => ({ address: uri, name: filename })),
      next: hasNextPage ? endCursor : undefined,
    };
  },
  open: async ({ address, name }, { maxSide, quality }) => {
    const limited = await pictures.limit(
      address,
      maxSide,
      quality,
      isEntry(address) || /\.hei[cf]$/i.test(name) ? 'image/heic' : 'image/jpeg',
    );
    const file =
      limited === address
        ? { uri: await copyToCache(address, name), name, mime: /png$/i.test(name) ? 'image/png' : 'image/jpeg' }
        : { uri: limited, name: name.replace(/\.\w+$/, '.jpg'), mime: 'image/jpeg' };
    return { ...file, ...(await pictures.sizeOf(file.uri)) };
  },
};
