import { Directory, File, Paths } from 'expo-file-system';
import { uniqueFile } from '../files/files';
import type { KeptFiles } from './keptFiles.types';

/** Files that are waiting to be uploaded. Not in the cache folder, which the system may clear. */
const folder = () => new Directory(Paths.document, 'unsent');
/** A placeholder for the documents folder's URI in persisted state, because an app update may move that folder. */
const DOCUMENTS_MARKER = '\u0001documents/';

const files = () =>
  folder().exists
    ? folder()
        .list()
        .filter((entry) => entry instanceof File)
    : [];

export const keptFiles: KeptFiles = {
  async keep(uri, name) {
    folder().create({ intermediates: true, idempotent: true });
    const target = uniqueFile(`${Date.now()} ${name}`, folder());
    await new File(uri).move(target);
    return target.uri;
  },
  toStored: (text) => text.replaceAll(Paths.document.uri, DOCUMENTS_MARKER),
  fromStored: async (text) => text.replaceAll(DOCUMENTS_MARKER, Paths.document.uri),
  async sweep(isNeeded) {
    for (const file of files()) if (!isNeeded(file.uri)) file.delete();
  },
  async clear() {
    for (const file of files()) file.delete();
  },
};
