import { persistPickedFile } from '@/features/chat/data/persistPickedFile';
import { imagePickerOptions } from '@/features/media/data/imagePickerOptions';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import { images } from '@/platform/media/images';

/** Downscales a photo for a note and keeps it in app storage until it is uploaded. Returns its local URI. */
export async function persistPhoto(shot: UploadedMedia): Promise<string> {
  const { maxSide, quality } = imagePickerOptions.ARTICLE_EDITOR;
  const uri = await images.limit(shot.uri, maxSide, quality, shot.mime, shot).catch(() => shot.uri);
  const kept = await persistPickedFile({ uri, mime: 'image/jpeg', fileName: 'picture.jpg' });
  return kept?.uri ?? uri;
}
