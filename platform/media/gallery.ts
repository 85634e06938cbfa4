import { requestPermissionsAsync, saveToLibraryAsync } from 'expo-media-library/legacy';
import type { Gallery } from './gallery.types';

export const gallery: Gallery = {
  save: async (address) => {
    const { granted } = await requestPermissionsAsync(true);
    if (!granted) throw new Error('permission denied');
    await saveToLibraryAsync(address);
  },
};
