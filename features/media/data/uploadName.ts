import { lastSegment, stamp } from './fileName';
import type { UploadedMedia } from './uploadedMedia';

export type MediaToUpload = Partial<UploadedMedia> & { mimeType?: string; payload?: { mime?: string } };

/** The first MIME type that a media record names. Its `type` may be only a word, such as "file". */
export const mimeOf = ({ mime, payload, mimeType, type }: MediaToUpload): string | undefined =>
  [mime, payload?.mime, mimeType, type].find((text) => text?.includes('/'));

/** The name that the back end stores the file under: the user, the moment, and what is known of the file. */
export function uploadName(userId: string | null, address: string, mime?: string): string {
  if (mime) return `${userId}_media_${stamp()}.${mime.split('/')[1] ?? ''}`;
  return `${userId}_${stamp()}_${lastSegment(address).replace(/\?.*$/s, '')}`;
}
