import { PermissionsAndroid, Platform } from 'react-native';
import type { Download } from './downloads.types';
import { plainName } from './files';

/** Android 10: from this API level on, the downloads folder needs no permission. */
const SCOPED_STORAGE = 29;

/** Android only. The system's download manager fetches the file, numbers a name that is taken, and shows its own notification. */
export async function saveToDownloadsFolder({ address, name, mime }: Download): Promise<void> {
  const { config, fs } = (await import('react-native-blob-util')).default;
  const isLegacy = Number(Platform.Version) < SCOPED_STORAGE;
  if (
    isLegacy &&
    (await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE)) !== 'granted'
  )
    throw new Error('permission denied');
  const title = plainName(name);
  const destination = isLegacy ? { path: `${fs.dirs.LegacyDownloadDir}/${title}` } : { storeInDownloads: true };
  // The download manager throws at "HTTPS:", and the library does not catch that: the app would crash.
  const url = address.replace(/^https?/i, (scheme) => scheme.toLowerCase());
  await config({
    addAndroidDownloads: { useDownloadManager: true, notification: true, title, ...destination, ...(mime && { mime }) },
  }).fetch('GET', url);
}
