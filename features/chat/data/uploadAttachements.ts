import { lastSegment } from '@/features/media/data/fileName';
import { uploadFile } from '@/features/media/data/uploadMedia';
import { files } from '@/platform/files/files';
import { type CallResult, success } from '@/src/core/callResult';
import { all, call, put } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { isRefusal } from '@/src/services/graphqlClient';
import * as conversations from './conversations';
import type { Media } from './types';

/** Pictures of a gallery that upload side by side, and how many of them show their progress. */
const BATCH = 3;
const SHOWN_PROGRESS = 6;

const isOnline = (address: string) => /^https?:\/\//.test(address);

function* readSize(address: string): Saga<string | undefined> {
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

/** What is stored once is remembered with its message: a try that follows sends only the rest. */
function* store(
  media: Media,
  backEndId: string,
  toPosted: (address: string) => string,
  isQuiet = false,
): Saga<CallResult<Media>> {
  const fields = toInput(media);
  const address = fields.url ?? '';
  if (isOnline(address)) return success(fields);
  const size = fields.size ?? (yield* readSize(address));
  if (media.storedUrl) return success({ ...fields, size, url: toPosted(media.storedUrl) });
  const stored = yield* uploadFile({
    media: { uri: address, mime: fields.mime ?? undefined, name: fields.name ?? undefined },
    ignoreStatus: isQuiet,
  });
  if (!stored.ok) return stored;
  yield* put(conversations.actions.mediaStored(backEndId, address, stored.data));
  return success({ ...fields, size, url: toPosted(stored.data) });
}

/** A single file is posted with the last part of its address; one that was online before, such as a GIF, with all of it. */
export const uploadAttachement = (media: Media, backEndId: string) => store(media, backEndId, lastSegment);

/**
 * A gallery in the order picked, and the pictures that can never be uploaded. It fails when some could not be uploaded this
 * time.
 */
export function* uploadAttachements(
  medias: readonly Media[],
  backEndId: string,
): Saga<CallResult<{ gallery: readonly Media[]; failed: readonly Media[] }>> {
  const stored: CallResult<Media>[] = [];
  for (let start = 0; start < medias.length; start += BATCH) {
    const batch = medias.slice(start, start + BATCH);
    stored.push(
      ...(yield* all(
        batch.map((media, index) =>
          call(store, media, backEndId, (url: string) => url, start + index >= SHOWN_PROGRESS),
        ),
      )),
    );
    const lost = stored.find((each) => !each.ok && !isRefusal(each.error));
    if (lost && !lost.ok) return lost;
  }
  return success({
    gallery: stored.flatMap((each) => (each.ok ? [{ ...each.data, type: undefined }] : [])),
    failed: medias.filter((_media, index) => !stored[index]!.ok),
  });
}
