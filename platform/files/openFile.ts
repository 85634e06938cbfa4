import { File } from 'expo-file-system';
import { Platform } from 'react-native';
import { openPage } from '../system/browser';
import { openedFolder } from './openedFiles';
import { allowAllOrientations, lockPortrait } from '../system/orientation';

/**
 * Opens a remote file: in the in-app browser on iOS, in another app on Android. Android downloads it first, so the name
 * must be a safe file name. The last argument tells whether the user is still waiting once the download ends.
 */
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
  if (isAwaited()) await file.preview();
}
