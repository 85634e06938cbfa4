import { File } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import type { Downloads } from './downloads.types';
import { freeFile } from './files';
import { gallery } from './gallery';

export const downloads: Downloads = {
  save: async ({ address, name, mime, isPicture }) => {
    const file = await File.downloadFileAsync(address, freeFile(name));
    if (isPicture) {
      try {
        await gallery.save(file.uri);
      } finally {
        file.delete();
      }
      return false;
    }
    if (await file.canPreview({ mimeType: mime })) await file.preview({ mimeType: mime });
    else await shareAsync(file.uri, { mimeType: mime });
    return true;
  },
};
