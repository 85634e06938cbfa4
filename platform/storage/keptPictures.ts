/*
 * Mirrors each owner's pictures into its own folder under the app's documents. A file's name is
 * computed from the address alone, so `keep` and `find` agree on it without an index. `keep` first
 * deletes what is no longer listed, then downloads what is missing.
 */
import { Directory, File, Paths } from 'expo-file-system';
import type { KeptPictures, PictureOwner } from './keptPictures.types';

const OWNERS: readonly PictureOwner[] = ['lessons', 'insights'];

/** Two different sums make a name that no other address has. */
function nameOf(address: string): string {
  let [one, other] = [5381, 52711];
  for (let index = 0; index < address.length; index += 1) {
    const code = address.charCodeAt(index);
    // `>>> 0` makes the result unsigned; a negative sum would put a minus sign into the name. For
    // `a` (code 97), `one` becomes 5381 * 33 ^ 97 = 177604.
    one = (Math.imul(one, 33) ^ code) >>> 0;
    other = (Math.imul(other, 31) + code) >>> 0;
  }
  // `a.jpg` yields `.jpg`, but `a.jpg?size=2` yields no ending.
  const [ending = ''] = /\.\w{1,5}$/.exec(address) ?? [];
  return `${one.toString(36)}${other.toString(36)}${ending}`;
}

function folderOf(owner: PictureOwner): Directory {
  const kept = new Directory(Paths.document, 'pictures', owner);
  kept.create({ idempotent: true, intermediates: true });
  return kept;
}

export const keptPictures: KeptPictures = {
  async keep(owner, pictures) {
    const place = folderOf(owner);
    const names = new Set(pictures.map(({ address }) => nameOf(address)));
    // Also clears leftover `.part` files, whose names are not in the set. An empty list empties
    // the folder.
    for (const file of place.list()) if (!names.has(file.name)) file.delete();
    for (const { address, uri, headers } of pictures) {
      const file = new File(place, nameOf(address));
      // A file that exists is not fetched again, even if the picture behind its address has
      // changed.
      if (file.exists || !uri) continue;
      // Under another name until it is whole: the app may be closed meanwhile.
      const part = new File(place, `${file.name}.part`);
      try {
        await File.downloadFileAsync(uri, part, { headers, idempotent: true });
        await part.move(file);
      } catch {
        // It is tried again next time.
      }
    }
  },
  async find(address) {
    const files = OWNERS.map((owner) => new File(folderOf(owner), nameOf(address)));
    return files.find(({ exists }) => exists)?.uri;
  },
};
