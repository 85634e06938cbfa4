import { PermissionsAndroid, Platform } from 'react-native';
import type { Download } from './downloads.types';
import { plainFileName } from './files';

/** From this API level (Android 10) on, writing to the downloads folder needs no permission. */
const SCOPED_STORAGE_API_LEVEL = 29;

/** Android only. The system's download manager saves the file, and shows a notification when it is done. */
export async function saveToDownloadsFolder({ url, name, mime }: Download): Promise<void> {
  const { config, fs } = (await import('react-native-blob-util')).default;
  const isLegacy = Number(Platform.Version) < SCOPED_STORAGE_API_LEVEL;
  if (
    isLegacy &&
    (await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE)) !== 'granted'
  )
    throw new Error('permission denied');
  const title = plainFileName(name);
  const destination = isLegacy ? { path: `${fs.dirs.LegacyDownloadDir}/${title}` } : { storeInDownloads: true };
  // The download manager throws on an uppercase scheme ("HTTPS:"), which would crash the app.
  const normalizedUrl = url.replace(/^https?/i, (scheme) => scheme.toLowerCase());
  await config({
    addAndroidDownloads: { useDownloadManager: true, notification: true, title, ...destination, ...(mime && { mime }) },
  }).fetch('GET', normalizedUrl);
}
