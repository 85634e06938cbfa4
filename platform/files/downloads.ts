import { File } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import type { Downloads } from './downloads.types';
import { saveToDownloadsFolder } from './downloadsFolder';
import { uniqueFile } from './files';
import { photoLibrary } from '../media/photoLibrary';
import { openedFolder } from './openedFiles';
import { opensDownloads } from './opensDownloads';

/** The time that a menu takes to close. iOS cannot open a file viewer before that. */
const MENU_CLOSE_MS = 500;

export const downloads: Downloads = {
  save: async (download) => {
    const { url, name, mime, isMedia } = download;
    if (!isMedia && !opensDownloads) {
      await saveToDownloadsFolder(download);
      return false;
    }
    const menuClosed = new Promise((done) => setTimeout(done, MENU_CLOSE_MS));
    const file = await File.downloadFileAsync(url, uniqueFile(name, openedFolder()));
    await menuClosed;
    if (isMedia) {
      try {
        await photoLibrary.save(file.uri);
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
