import { Directory, File, Paths } from 'expo-file-system';
import { freeFile } from '../files/files';
import type { KeptFiles } from './keptFiles.types';

/** In the documents: the system may empty the cache, and does so when the phone is full. */
const folder = () => new Directory(Paths.document, 'unsent');
/** An update of the app may move its documents, so that a whole address would lead nowhere. */
const PLACE = '\u0001documents/';

const files = () =>
  folder().exists
    ? folder()
        .list()
        .filter((entry) => entry instanceof File)
    : [];

export const keptFiles: KeptFiles = {
  async keep(address, name) {
    folder().create({ intermediates: true, idempotent: true });
    const target = freeFile(`${Date.now()} ${name}`, folder());
    await new File(address).move(target);
    return target.uri;
  },
  toStored: (text) => text.replaceAll(Paths.document.uri, PLACE),
  fromStored: async (text) => text.replaceAll(PLACE, Paths.document.uri),
  async sweep(isNeeded) {
    for (const file of files()) if (!isNeeded(file.uri)) file.delete();
  },
  async clear() {
    for (const file of files()) file.delete();
  },
};
