import { File } from 'expo-file-system';
import { Platform } from 'react-native';
import { openPage } from '../system/browser';
import { openedFolder } from './openedFiles';
import { allowAllOrientations, lockPortrait } from '../system/orientation';

/**
 * Shows a file from the web: iPhones in the browser over the app, where it may be turned, and Android with the program that it
 * has for such files. `name` is safe as the name of a file; one of that name gives way. `isAwaited` tells whether somebody still
 * wants to see it when it has come.
 */
export async function openFile(address: string, name: string, isAwaited: () => boolean): Promise<void> {
  if (Platform.OS === 'ios') {
    allowAllOrientations();
    try {
      await openPage(address);
    } finally {
      lockPortrait();
    }
    return;
  }
  const file = await File.downloadFileAsync(address, new File(openedFolder(), name), { idempotent: true });
  if (isAwaited()) await file.preview();
}
