import { lastSegment } from '@/features/media/data/fileName';
import { uploadMedia } from '@/features/media/data/uploadMedia';
import { files } from '@/platform/files';
import { all, call } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import type { Media } from './types';

/** Pictures of a gallery that upload side by side, and how many of them show their progress. */
const BATCH = 3;
const SHOWN_PROGRESS = 6;

const isOnline = (address: string) => /^https?:\/\//.test(address);

function* readSize(address: string): Steps<string | undefined> {
  const size = yield* call(() => files.size(address).catch(() => undefined));
  return size === undefined ? undefined : String(size);
}

/** What the back end takes of a medium: pickers and services know more, and it refuses what it does not know. */
export const toInput = ({ type, url, uri, name, size, mime, dimensions }: Media): Media => ({
  ...(type && { type }),
  url: url ?? uri,
  name,
  // A missing size may come as the text "undefined" or "null".
  size: Number(size) ? String(size) : undefined,
  mime,
  dimensions: dimensions && { width: dimensions.width, height: dimensions.height },
});

/** Nothing when it could not be uploaded. */
function* store(media: Media, toPosted: (address: string) => string, isQuiet = false): Steps<Media | undefined> {
  const fields = toInput(media);
  const address = fields.url ?? '';
  if (isOnline(address)) return fields;
  const size = fields.size ?? (yield* readSize(address));
  const url = yield* uploadMedia({ media: { uri: address, mime: fields.mime ?? undefined, name: fields.name ?? undefined }, ignoreStatus: isQuiet });
  return url ? { ...fields, size, url: toPosted(url) } : undefined;
}

/** A single file is posted with the last part of its address; one that was online before, such as a GIF, with all of it. */
export const uploadAttachement = (media: Media) => store(media, lastSegment);

/** A gallery as far as it could be uploaded, in the order picked, and the pictures that could not. */
export function* uploadAttachements(medias: readonly Media[]): Steps<{ gallery: readonly Media[]; failed: readonly Media[] }> {
  const stored: (Media | undefined)[] = [];
  for (let start = 0; start < medias.length; start += BATCH) {
    const batch = medias.slice(start, start + BATCH);
    stored.push(...(yield* all(batch.map((media, index) => call(store, media, (url: string) => url, start + index >= SHOWN_PROGRESS)))));
  }
  return {
    gallery: stored.flatMap((media) => (media ? [{ ...media, type: undefined }] : [])),
    failed: medias.filter((_media, index) => !stored[index]),
  };
}
