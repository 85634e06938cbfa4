import { Directory, Paths } from 'expo-file-system';

const folder = () => new Directory(Paths.cache, 'opened');

/** The cache folder for documents that the user has opened. Emptied at sign-out. */
export function openedFolder(): Directory {
  folder().create({ idempotent: true, intermediates: true });
  return folder();
}

export function clearOpenedFiles() {
  if (folder().exists) folder().delete();
}
