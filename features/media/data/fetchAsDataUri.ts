import { files } from '@/platform/files/files';
import { images } from '@/platform/media/images';
import { messageOf } from '@/src/core/callResult';
import { type ComputedUri, computeUri, type ImageFormat } from '@/src/services/imageUri';
import { deleteFileFromPath } from './dataUri';
import { isDataUri } from './uploadedMedia';

/** Image formats by the first character of the Base64 data, e.g. "/" for JPEG. */
const TYPES: Readonly<Record<string, string>> = { '/': 'jpeg', i: 'png', R: 'gif', U: 'webp' };
/** Downscaling options: sharp enough for a hosted page, and small enough to pass to the WebView. */
const DOWNSCALE = { maxSide: 2048, quality: 0.8 };

const withoutQuery = (imageUri: string) => imageUri.replace(/[?#].*$/s, '');

async function readLocal(imageUri: string): Promise<string> {
  const { uri } = await images.limit({ uri: imageUri }, DOWNSCALE);
  try {
    const base64 = await files.read(uri);
    return `data:image/${TYPES[base64[0] ?? ''] ?? 'jpeg'};base64,${base64}`;
  } finally {
    if (uri !== imageUri) await deleteFileFromPath(uri);
  }
}

const blobToDataUri = (file: Blob) =>
  new Promise<string>((done, fail) => {
    const reader = new FileReader();
    reader.onload = () => done(String(reader.result));
    reader.onerror = () => fail(reader.error ?? new Error('unreadable'));
    reader.readAsDataURL(file);
  });

/** Logs neither the full URL nor the error object, because they may contain an auth token. */
async function fetchSource({ uri = '', headers, fallback }: ComputedUri): Promise<string | undefined> {
  try {
    const response = await fetch(uri, { headers });
    if (response.ok) return await blobToDataUri(await response.blob());
    console.warn('an image request was rejected:', response.status, withoutQuery(uri));
  } catch (error) {
    console.warn('an image could not be fetched:', messageOf(error), withoutQuery(uri));
  }
  return fallback && fetchSource(fallback);
}

/** Converts a local or remote image to a data URI. Returns undefined when the image cannot be loaded. */
export async function fetchAsDataUri(
  imageUri: string,
  format: ImageFormat = 'smallThumb',
): Promise<string | undefined> {
  if (!imageUri || isDataUri(imageUri)) return imageUri || undefined;
  const record = computeUri({ uri: imageUri }, format);
  if (/^https?:/i.test(record.uri ?? '')) return fetchSource(record);
  try {
    return await readLocal(imageUri);
  } catch (error) {
    console.warn('an image could not be read:', messageOf(error));
    return undefined;
  }
}
