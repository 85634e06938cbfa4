import { type Directory, File, Paths } from 'expo-file-system';
import type { Files } from './files.types';

/** Android's gallery rejects names with "&", a comma or an apostrophe; its download manager parses "#" and "%2F" as in a URL. */
export const plainName = (name: string) => name.replace(/[^\p{L}\p{M}\p{N} ._()-]/gu, '_');

/** A file of that name in the app's own folder, or another one; when the name is taken, one with a number: "report (2).pdf". */
export function freeFile(wanted: string, folder: Directory = Paths.document): File {
  const name = plainName(wanted);
  const [, stem = name, extension = ''] = /^(.+?)(\.[^.]*)?$/s.exec(name) ?? [];
  let file = new File(folder, name);
  for (let number = 2; file.exists; number += 1) file = new File(folder, `${stem} (${number})${extension}`);
  return file;
}

export const files: Files = {
  write: async (name, base64) => {
    const file = freeFile(name);
    await file.write(base64, { encoding: 'base64' });
    return file.uri;
  },
  read: (address) => new File(address).base64(),
  remove: async (address) => new File(address).delete(),
  size: async (address) => new File(address).size || undefined,
};
