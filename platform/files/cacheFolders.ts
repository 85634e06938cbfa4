import { Directory, Paths } from 'expo-file-system';

const opened = () => new Directory(Paths.cache, 'opened');
/** expo-file-system copies a file into this folder to upload it. */
const uploads = () => new Directory(Paths.cache, 'uploads');

function create(folder: Directory): Directory {
  folder.create({ idempotent: true, intermediates: true });
  return folder;
}

function clear(folder: Directory) {
  if (folder.exists) folder.delete();
}

/** The cache folder for documents that the user has opened. Emptied at sign-out. */
export const openedFolder = () => create(opened());

let hasUploaded = false;

/** The cache folder for files that are being uploaded. The first call deletes what uploads left when the app was killed. */
export function uploadsFolder(): Directory {
  if (!hasUploaded) clear(uploads());
  hasUploaded = true;
  return create(uploads());
}

export function clearCacheFolders() {
  clear(opened());
  clear(uploads());
}
