import { createFileFromBase64 } from '@/features/media/data/dataUri';
import { isDataUri, type UploadedMedia } from '@/features/media/data/uploadedMedia';
import { keptFiles } from '@/platform/storage/keptFiles';

/** Moves a picked file into app storage until it is sent. Returns undefined if a data URI cannot be saved. */
export async function persistPickedFile(media: UploadedMedia): Promise<UploadedMedia | undefined> {
  if (/^https?:/.test(media.uri)) return media;
  const name = media.fileName ?? media.name ?? 'file';
  const localUri = isDataUri(media.uri) ? await createFileFromBase64(media.uri, name, 'file', media.mime) : media.uri;
  if (!localUri || isDataUri(localUri)) return undefined;
  return { ...media, uri: await keptFiles.keep(localUri, name).catch(() => localUri), url: undefined };
}
