import { deleteFileFromPath } from '@/features/media/data/dataUri';
import { fetchAsDataUri } from '@/features/media/data/fetchAsDataUri';
import { images } from '@/platform/media/images';

/** Images in the editor page are kept small, because the page sends the whole note, with its images, while the user types. */
const DOWNSCALE = { maxSide: 900, quality: 0.6 };

/** Converts a local image to a data URI for the editor page, which cannot read the device's files. */
export async function toEditorDataUri(localUri: string): Promise<string | undefined> {
  const original = { uri: localUri };
  const { uri } = await images.limit(original, DOWNSCALE).catch(() => original);
  const shown = await fetchAsDataUri(uri);
  if (uri !== localUri) await deleteFileFromPath(uri);
  return shown;
}
