import { File } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import type { Downloads } from './downloads.types';
import { saveToDownloadsFolder } from './downloadsFolder';
import { uniqueFile } from './files';
import { photoLibrary } from '../media/photoLibrary';
import { openDocumentViewer, openSystemModal, systemModalClosed } from '../views/systemModal';
import { openedFolder } from './cacheFolders';
import { opensDownloads } from './opensDownloads';

export const downloads: Downloads = {
  save: async (download) => {
    const { url, name, mime, isMedia } = download;
    if (!isMedia && !opensDownloads) {
      await saveToDownloadsFolder(download);
      return false;
    }
    const file = await File.downloadFileAsync(url, uniqueFile(name, openedFolder()));
    if (isMedia) {
      try {
        await photoLibrary.save(file.uri);
      } finally {
        file.delete();
      }
      return false;
    }
    const options = { mimeType: mime };
    if (await file.canPreview(options)) {
      await openDocumentViewer(() => file.preview(options));
      return true;
    }
    while (systemModalClosed()) await systemModalClosed();
    await openSystemModal(() => shareAsync(file.uri, options));
    return true;
  },
};
