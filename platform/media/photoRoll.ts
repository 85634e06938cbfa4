import { File, Paths } from 'expo-file-system';
import { getAssetsAsync, requestPermissionsAsync } from 'expo-media-library/legacy';
import { uniqueFile } from '../files/files';
import type { PhotoRoll } from './photoRoll.types';
import { images } from './images';

/** iOS returns "ph://" URIs for photo library assets, which cannot be read as files. */
const isLibraryAsset = (uri: string) => uri.startsWith('ph:');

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
  open: async ({ uri, name }, { maxSide, quality }) => {
    const limited = await images.limit(
      uri,
      maxSide,
      quality,
      isLibraryAsset(uri) || /\.hei[cf]$/i.test(name) ? 'image/heic' : 'image/jpeg',
    );
    const file =
      limited === uri
        ? { uri: await copyToCache(uri, name), name, mime: /png$/i.test(name) ? 'image/png' : 'image/jpeg' }
        : { uri: limited, name: name.replace(/\.\w+$/, '.jpg'), mime: 'image/jpeg' };
    return { ...file, ...(await images.sizeOf(file.uri)) };
  },
};
