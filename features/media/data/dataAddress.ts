import { files } from '@/platform/files/files';
import { gallery } from '@/platform/media/gallery';
import { safeFileName, stamp } from './fileName';

/** The parts of an address that holds a file itself: "data:image/png;base64,…". Nothing for any other. */
export function readDataAddress(address: string): { mime?: string; base64: string } | undefined {
  const start = address.indexOf(';base64,');
  if (start < 0) return undefined;
  const mime = /^data:([\w.+-]+\/[\w.+-]+)/.exec(address.slice(0, start))?.[1];
  return { mime, base64: address.slice(start + ';base64,'.length) };
}

const withExtension = (name: string, mime?: string) =>
  mime?.includes('/') && !/\.[^.]+$/.test(name) ? `${name}.${mime.split('/')[1]}` : name;

/**
 * Writes the file that an address holds to the device, pictures also to the gallery, and gives the new file's address.
 * When that fails the address comes back as it was; one that holds no file gives nothing.
 */
export async function createFileFromBase64(
  address: string,
  name: string,
  kind: 'image' | 'file',
  mime?: string,
): Promise<string | undefined> {
  const data = readDataAddress(address);
  if (!data) return undefined;
  let written: string;
  try {
    written = await files.write(
      `${stamp()}_${withExtension(safeFileName(name), mime)}`,
      data.base64,
      mime ?? data.mime ?? '',
    );
  } catch (error) {
    console.warn('the file could not be written:', error);
    return address;
  }
  if (kind === 'image')
    await gallery.save(written).catch((error: unknown) => console.warn('the picture is not in the gallery:', error));
  return written;
}

/** Deletes a file that the app wrote; it may be gone already. */
export const deleteFileFromPath = (path: string): Promise<void> =>
  files.remove(path).catch((error: unknown) => console.warn('the file could not be deleted:', error));
