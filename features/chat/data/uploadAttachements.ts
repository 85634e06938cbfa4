import { lastSegment } from '@/features/media/data/fileName';
import { uploadFile } from '@/features/media/data/uploadMedia';
import { files } from '@/platform/files/files';
import { type CallResult, success } from '@/src/core/callResult';
import { all, call, put } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import type { Tries } from '@/src/services/Tries';
import * as conversations from './conversations';
import type { Media } from './types';

/** How many images of a message upload in parallel. */
const MAX_PARALLEL_UPLOADS = 3;
const MAX_PROGRESS_INDICATORS = 6;

const isRemote = (fileUri: string) => /^https?:\/\//.test(fileUri);

function* readSize(fileUri: string): Saga<string | undefined> {
  const size = yield* call(() => files.size(fileUri).catch(() => undefined));
  return size === undefined ? undefined : String(size);
}

/** Keeps only the media fields of the GraphQL input: pickers add others, and the server rejects unknown fields. */
export const toInput = ({ type, url, uri, name, size, mime, dimensions }: Media): Media => ({
  ...(type && { type }),
  url: url ?? uri,
  name,
  // Omit the file size unless it is a number: an unknown size may be the string "undefined" or "null".
  size: Number(size) ? String(size) : undefined,
  mime,
  dimensions: dimensions && { width: dimensions.width, height: dimensions.height },
});

/** Uploads one file and records its URL in the message, so that a retry skips files that are already uploaded. */
function* store(
  media: Media,
  backEndId: string,
  toPosted: (fileUri: string) => string,
  isQuiet = false,
): Saga<CallResult<Media>> {
  const fields = toInput(media);
  const fileUri = fields.url ?? '';
  if (isRemote(fileUri)) return success(fields);
  const size = fields.size ?? (yield* readSize(fileUri));
  if (media.storedUrl) return success({ ...fields, size, url: toPosted(media.storedUrl) });
  const stored = yield* uploadFile({
    media: { uri: fileUri, mime: fields.mime ?? undefined, name: fields.name ?? undefined },
    ignoreStatus: isQuiet,
  });
  if (!stored.ok) return stored;
  yield* put(conversations.actions.mediaStored(backEndId, fileUri, stored.data));
  return success({ ...fields, size, url: toPosted(stored.data) });
}

/** Uploads a message's only attachment. The server expects its file name; for several images, it expects URLs. */
export const uploadAttachement = (media: Media, backEndId: string) => store(media, backEndId, lastSegment);

/** Uploads a message's images. `failed` lists the images whose errors are final. Other errors fail the call. */
export function* uploadAttachements(
  medias: readonly Media[],
  backEndId: string,
  isFinal: Tries['isFinal'],
): Saga<CallResult<{ gallery: readonly Media[]; failed: readonly Media[] }>> {
  const stored: CallResult<Media>[] = [];
  for (let start = 0; start < medias.length; start += MAX_PARALLEL_UPLOADS) {
    const batch = medias.slice(start, start + MAX_PARALLEL_UPLOADS);
    stored.push(
      ...(yield* all(
        batch.map((media, index) =>
          call(store, media, backEndId, (url: string) => url, start + index >= MAX_PROGRESS_INDICATORS),
        ),
      )),
    );
    const lost = stored.find((each) => !each.ok && !isFinal(each));
    if (lost && !lost.ok) return lost;
  }
  return success({
    gallery: stored.flatMap((each) => (each.ok ? [{ ...each.data, type: undefined }] : [])),
    failed: medias.filter((_media, index) => !stored[index]!.ok),
  });
}
