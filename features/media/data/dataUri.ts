import { files } from '@/platform/files/files';
import { photoLibrary } from '@/platform/media/photoLibrary';
import { safeFileName, uniqueStamp } from './fileName';

/** Parses a data URI such as "data:image/png;base64,…". Returns undefined for any other URI. */
export function parseDataUri(uri: string): { mime?: string; base64: string } | undefined {
  const start = uri.indexOf(';base64,');
  if (start < 0) return undefined;
  const mime = /^data:([\w.+-]+\/[\w.+-]+)/.exec(uri.slice(0, start))?.[1];
  return { mime, base64: uri.slice(start + ';base64,'.length) };
}

/** The name and MIME type of an edited image. The photo editor may return a JPEG for a PNG. */
export function describeEdited(edited: string, { name, mime }: { name?: string | null; mime?: string | null }) {
  const newMime = parseDataUri(edited)?.mime ?? mime ?? undefined;
  const extension = newMime?.replace(/^.*\//, '.').replace('jpeg', 'jpg') ?? '';
  return { name: (newMime === mime ? name : name?.replace(/\.\w+$/, extension)) ?? undefined, mime: newMime };
}

const withExtension = (name: string, mime?: string) =>
  mime?.includes('/') && !/\.[^.]+$/.test(name) ? `${name}.${mime.split('/')[1]}` : name;

/** Saves a data URI as a local file and returns the file's URI. An image is also added to the photo library. */
export async function createFileFromBase64(
  uri: string,
  name: string,
  kind: 'image' | 'file',
  mime?: string,
): Promise<string | undefined> {
  const data = parseDataUri(uri);
  if (!data) return undefined;
  let written: string;
  try {
    written = await files.write(
      `${uniqueStamp()}_${withExtension(safeFileName(name), mime)}`,
      data.base64,
      mime ?? data.mime ?? '',
    );
  } catch (error) {
    console.warn('the file could not be written:', error);
    return uri;
  }
  if (kind === 'image')
    await photoLibrary
      .save(written)
      .catch((error: unknown) => console.warn('the image could not be saved to the photo library:', error));
  return written;
}

/** Deletes a file that the app wrote. Never rejects: the file may already be gone. */
export const deleteFileFromPath = (path: string): Promise<void> =>
  files.remove(path).catch((error: unknown) => console.warn('the file could not be deleted:', error));
