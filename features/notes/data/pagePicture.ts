import { deleteFileFromPath } from '@/features/media/data/dataAddress';
import { fetchAsDataUri } from '@/features/media/data/fetchAsDataUri';
import { pictures } from '@/platform/media/pictures';

/** Enough to look at while writing. The page hands the whole note over again and again, with what it holds of pictures. */
const COPY = { maxSide: 900, quality: 0.6 };

/** A picture of the device as the editor page can show it, which cannot reach the device's files. */
export async function toPagePicture(address: string): Promise<string | undefined> {
  const copy = await pictures.limit(address, COPY.maxSide, COPY.quality).catch(() => address);
  const shown = await fetchAsDataUri(copy);
  if (copy !== address) await deleteFileFromPath(copy);
  return shown;
}
