import { shrinkPickedFile } from '@/platform/media/images';
import type { PickedFile } from '@/platform/media/pickers.types';
import { AppConstants } from '@/src/core/constants';
import { withExtension } from './fileName';
import type { CaptureOptions } from './imagePickerOptions';
import { persistPickedFile } from './persistPickedFile';

/** Downscales a photo and keeps it in app storage until it is uploaded. Returns its local URI. */
export async function persistPhoto(
  shot: PickedFile,
  { maxSide = AppConstants.MAX_IMAGE_SIZE, quality = 0.85 }: CaptureOptions,
): Promise<string> {
  const photo = await shrinkPickedFile(shot, { maxSide, quality });
  const kept = await persistPickedFile({ ...photo, name: withExtension('picture', photo.mime) });
  return kept?.uri ?? photo.uri;
}
