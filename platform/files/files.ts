import { type Directory, File, Paths } from 'expo-file-system';
import type { Files } from './files.types';

/** Replaces the characters of a file name that Android rejects or misreads, such as "&" and "#". */
export const plainFileName = (name: string) => name.replace(/[^\p{L}\p{M}\p{N} ._()-]/gu, '_');

/** Returns a file in `folder` that does not exist yet, adding a number if the name is taken: "report (2).pdf". */
export function uniqueFile(wanted: string, folder: Directory = Paths.document): File {
  const name = plainFileName(wanted);
  const [, stem = name, extension = ''] = /^(.+?)(\.[^.]*)?$/s.exec(name) ?? [];
  let file = new File(folder, name);
  for (let number = 2; file.exists; number += 1) file = new File(folder, `${stem} (${number})${extension}`);
  return file;
}

export const files: Files = {
  write: async (name, base64) => {
    const file = uniqueFile(name);
    await file.write(base64, { encoding: 'base64' });
    return file.uri;
  },
  read: (uri) => new File(uri).base64(),
  remove: async (uri) => new File(uri).delete(),
  size: async (uri) => new File(uri).size || undefined,
  // Asks about a plain name: Android knows no type for a file whose name has e.g. a space, an accent or an apostrophe.
  typeOf: async (uri) => new File(Paths.cache, `file${Paths.extname(uri)}`).type || undefined,
};
