import { File } from 'expo-file-system';
import { Platform } from 'react-native';
import { openPage } from '../system/browser';
import { openedFolder } from './openedFiles';
import { allowAllOrientations, lockPortrait } from '../system/orientation';

/**
 * Opens a remote file: on iOS in the in-app browser, with rotation allowed; on Android in the default app for its type.
 * Android first downloads it as `name` (which must be a safe file name), overwriting any existing file, and opens it
 * only if `isAwaited()` still returns true.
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
