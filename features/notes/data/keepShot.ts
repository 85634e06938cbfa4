import { keepPicked } from '@/features/chat/data/keepPicked';
import { imagePickerOptions } from '@/features/media/data/imagePickerOptions';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import { pictures } from '@/platform/media/pictures';

/** Takes a picture over for a note: it stays on the device until the back end has it. Gives its address. */
export async function keepShot(shot: UploadedMedia): Promise<string> {
  const { maxSide, quality } = imagePickerOptions.ARTICLE_EDITOR;
  const uri = await pictures.limit(shot.uri, maxSide, quality, shot.mime, shot).catch(() => shot.uri);
  const kept = await keepPicked({ uri, mime: 'image/jpeg', fileName: 'picture.jpg' });
  return kept?.uri ?? uri;
}
