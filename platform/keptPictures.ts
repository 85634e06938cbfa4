import { Directory, File, Paths } from 'expo-file-system';
import type { KeptPictures } from './keptPictures.types';

/** Two different sums make a name that no other address has. */
function nameOf(address: string): string {
  let [one, other] = [5381, 52711];
  for (let index = 0; index < address.length; index += 1) {
    const code = address.charCodeAt(index);
    one = (Math.imul(one, 33) ^ code) >>> 0;
    other = (Math.imul(other, 31) + code) >>> 0;
  }
  const [ending = ''] = /\.\w{1,5}$/.exec(address) ?? [];
  return `${one.toString(36)}${other.toString(36)}${ending}`;
}

function folder(): Directory {
  const kept = new Directory(Paths.document, 'pictures');
  kept.create({ idempotent: true, intermediates: true });
  return kept;
}

export const keptPictures: KeptPictures = {
  async keep(pictures) {
    const place = folder();
    const names = new Set(pictures.map(({ address }) => nameOf(address)));
    for (const file of place.list()) if (!names.has(file.name)) file.delete();
    for (const { address, uri, headers } of pictures) {
      const file = new File(place, nameOf(address));
      if (file.exists || !uri) continue;
      // Under another name until it is whole: the app may be closed meanwhile.
      const part = new File(place, `${file.name}.part`);
      try {
        await File.downloadFileAsync(uri, part, { headers, idempotent: true });
        await part.move(file);
      } catch {
        // It is tried again with the next lesson.
      }
    }
  },
  async find(address) {
    const file = new File(folder(), nameOf(address));
    return file.exists ? file.uri : undefined;
  },
};
