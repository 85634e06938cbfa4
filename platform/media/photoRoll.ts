import { File, Paths } from 'expo-file-system';
import { getAssetsAsync, requestPermissionsAsync } from 'expo-media-library/legacy';
import { uniqueFile } from '../files/files';
import type { PhotoRoll } from './photoRoll.types';
import { shrinkPickedFile } from './images';

/** Copies the photo, so that callers can move or delete the file without touching the user's original. */
async function copyToCache(uri: string, name: string): Promise<string> {
  const copy = uniqueFile(name, Paths.cache);
  await new File(uri).copy(copy);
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
      photos: assets.map(({ uri, filename }) => ({ uri, name: filename })),
      next: hasNextPage ? endCursor : undefined,
    };
  },
  open: async ({ uri, name }, limit) => {
    const file = await shrinkPickedFile({ uri, name, mime: /png$/i.test(name) ? 'image/png' : undefined }, limit);
    return file.uri === uri ? { ...file, uri: await copyToCache(uri, name) } : file;
  },
};
