import { lastSegment, uniqueStamp } from './fileName';
import type { UploadedMedia } from './uploadedMedia';

export type MediaToUpload = Partial<UploadedMedia> & { mimeType?: string; payload?: { mime?: string } };

/** A file's MIME type, from whichever field has one. `type` may instead hold a plain word, such as "file". */
export const mimeOf = ({ mime, payload, mimeType, type }: MediaToUpload): string | undefined =>
  [mime, payload?.mime, mimeType, type].find((text) => text?.includes('/'));

/** The file name on the server: the user id, a timestamp, and the file's extension or original name. */
export function uploadName(userId: string | null, fileUri: string, mime?: string): string {
  if (mime) return `${userId}_media_${uniqueStamp()}.${mime.split('/')[1] ?? ''}`;
  return `${userId}_${uniqueStamp()}_${lastSegment(fileUri).replace(/\?.*$/s, '')}`;
}
