import { File } from 'expo-file-system';
import { Platform } from 'react-native';
import { openPage } from '../system/browser';
import { openedFolder } from './cacheFolders';
import { files } from './files';
import { allowAllOrientations, lockPortrait } from '../system/orientation';

/** Opens a remote file, such as a PDF: in the in-app browser on iOS, in another app on Android. */
export async function openFile(url: string, name: string, isAwaited: () => boolean): Promise<void> {
  if (Platform.OS === 'ios') {
    allowAllOrientations();
    try {
      await openPage(url);
    } finally {
      lockPortrait();
    }
    return;
  }
  const file = await File.downloadFileAsync(url, new File(openedFolder(), name), { idempotent: true });
  // Don't open the file if the user has left the screen during the download.
  if (isAwaited()) await file.preview({ mimeType: await files.typeOf(file.uri) });
}
