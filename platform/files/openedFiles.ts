import { Directory, Paths } from 'expo-file-system';

const folder = () => new Directory(Paths.cache, 'opened');

/** Where copies of documents lie that somebody has opened: until they sign out, or the system needs the room. */
export function openedFolder(): Directory {
  folder().create({ idempotent: true, intermediates: true });
  return folder();
}

export function clearOpenedFiles() {
  if (folder().exists) folder().delete();
}
