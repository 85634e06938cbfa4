import { File } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import type { Downloads } from './downloads.types';
import { saveToDownloadsFolder } from './downloadsFolder';
import { freeFile } from './files';
import { gallery } from '../media/gallery';
import { openedFolder } from './openedFiles';
import { opensDownloads } from './opensDownloads';

/** Milliseconds in which a menu closes: an iPhone shows nothing over the app while something else is still leaving. */
const MENU_IS_GONE = 500;

export const downloads: Downloads = {
  save: async (download) => {
    const { address, name, mime, isPicture } = download;
    if (!isPicture && !opensDownloads) {
      await saveToDownloadsFolder(download);
      return false;
    }
    const isMenuGone = new Promise((done) => setTimeout(done, MENU_IS_GONE));
    const file = await File.downloadFileAsync(address, freeFile(name, openedFolder()));
    await isMenuGone;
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
