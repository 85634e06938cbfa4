import { createFileFromBase64 } from '@/features/media/data/dataAddress';
import { isDataAddress, type UploadedMedia } from '@/features/media/data/uploadedMedia';
import { keptFiles } from '@/platform/storage/keptFiles';

/**
 * Takes over a picked file, so that it is there until it is sent. One that cannot be taken over is sent from where it lies;
 * one that is online stays there. Nothing for an edited picture that could not be written.
 */
export async function keepPicked(media: UploadedMedia): Promise<UploadedMedia | undefined> {
  if (/^https?:/.test(media.uri)) return media;
  const name = media.fileName ?? media.name ?? 'file';
  const address = isDataAddress(media.uri)
    ? await createFileFromBase64(media.uri, name, 'file', media.mime)
    : media.uri;
  if (!address || isDataAddress(address)) return undefined;
  return { ...media, uri: await keptFiles.keep(address, name).catch(() => address), url: undefined };
}
