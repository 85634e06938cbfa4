import { images } from '@/platform/media/images';
import { AppConstants } from '@/src/core/constants';
import type { CaptureOptions } from './imagePickerOptions';
import { persistPickedFile } from './persistPickedFile';
import type { UploadedMedia } from './uploadedMedia';

/** Downscales a photo and keeps it in app storage until it is uploaded. Returns its local URI. */
export async function persistPhoto(
  shot: UploadedMedia,
  { maxSide = AppConstants.MAX_IMAGE_SIZE, quality = 0.85 }: CaptureOptions,
): Promise<string> {
  const uri = await images.limit(shot.uri, maxSide, quality, shot.mime, shot).catch(() => shot.uri);
  const kept = await persistPickedFile({ uri, mime: 'image/jpeg', fileName: 'picture.jpg' });
  return kept?.uri ?? uri;
}
