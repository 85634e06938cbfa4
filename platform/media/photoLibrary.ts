import { requestPermissionsAsync, saveToLibraryAsync } from 'expo-media-library/legacy';
import type { PhotoLibrary } from './photoLibrary.types';

export const photoLibrary: PhotoLibrary = {
  save: async (uri) => {
    const { granted } = await requestPermissionsAsync(true);
    if (!granted) throw new Error('permission denied');
    await saveToLibraryAsync(uri);
  },
};
