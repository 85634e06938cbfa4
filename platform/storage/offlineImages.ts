import { Directory, File, Paths } from 'expo-file-system';
import type { OfflineImages, ImageOwner } from './offlineImages.types';

const OWNERS: readonly ImageOwner[] = ['lessons', 'insights'];

/** Derives a file name from a URL. Two different hashes make collisions unlikely. */
function nameOf(url: string): string {
  let [one, other] = [5381, 52711];
  for (let index = 0; index < url.length; index += 1) {
    const code = url.charCodeAt(index);
    one = (Math.imul(one, 33) ^ code) >>> 0;
    other = (Math.imul(other, 31) + code) >>> 0;
  }
  const [ending = ''] = /\.\w{1,5}$/.exec(url) ?? [];
  return `${one.toString(36)}${other.toString(36)}${ending}`;
}

function folderOf(owner: ImageOwner): Directory {
  const kept = new Directory(Paths.document, 'pictures', owner);
  kept.create({ idempotent: true, intermediates: true });
  return kept;
}

export const offlineImages: OfflineImages = {
  async keep(owner, images) {
    const directory = folderOf(owner);
    const names = new Set(images.map(({ url }) => nameOf(url)));
    for (const file of directory.list()) if (!names.has(file.name)) file.delete();
    for (const { url, uri, headers } of images) {
      const file = new File(directory, nameOf(url));
      if (file.exists || !uri) continue;
      // Download to a temporary name, so that killing the app leaves no partial image in the cache.
      const part = new File(directory, `${file.name}.part`);
      try {
        await File.downloadFileAsync(uri, part, { headers, idempotent: true });
        await part.move(file);
      } catch {
        // Ignore a failed download: the image is tried again the next time the cache is updated.
      }
    }
  },
  async find(url) {
    const files = OWNERS.map((owner) => new File(folderOf(owner), nameOf(url)));
    return files.find(({ exists }) => exists)?.uri;
  },
};
