import { files } from '@/platform/files/files';
import { pictures } from '@/platform/media/pictures';
import { messageOf } from '@/src/core/callResult';
import { type ComputedUri, computeUri, type ImageFormat } from '@/src/services/imageUri';
import { deleteFileFromPath } from './dataAddress';
import { isDataAddress } from './uploadedMedia';

/** By the first character of its Base64 text, which comes from the format's own mark. */
const TYPES: Readonly<Record<string, string>> = { '/': 'jpeg', i: 'png', R: 'gif', U: 'webp' };
/** Enough for a hosted page, and little enough to hand it over. */
const COPY = { maxSide: 2048, quality: 0.8 };

const withoutQuery = (address: string) => address.replace(/[?#].*$/s, '');

async function readLocal(address: string): Promise<string> {
  const copy = await pictures.limit(
    address,
    COPY.maxSide,
    COPY.quality,
    address.startsWith('ph:') ? 'image/heic' : undefined,
  );
  try {
    const base64 = await files.read(copy);
    return `data:image/${TYPES[base64[0] ?? ''] ?? 'jpeg'};base64,${base64}`;
  } finally {
    if (copy !== address) await deleteFileFromPath(copy);
  }
}

const toDataAddress = (file: Blob) =>
  new Promise<string>((done, fail) => {
    const reader = new FileReader();
    reader.onload = () => done(String(reader.result));
    reader.onerror = () => fail(reader.error ?? new Error('unreadable'));
    reader.readAsDataURL(file);
  });

/** Neither the address in full nor the error itself is logged: they may hold what signs the user in. */
async function fetchSource({ uri = '', headers, fallback }: ComputedUri): Promise<string | undefined> {
  try {
    const response = await fetch(uri, { headers });
    if (response.ok) return await toDataAddress(await response.blob());
    console.warn('a picture was refused:', response.status, withoutQuery(uri));
  } catch (error) {
    console.warn('a picture could not be fetched:', messageOf(error), withoutQuery(uri));
  }
  return fallback && fetchSource(fallback);
}

/** Any picture that the app can show, as an address that holds the picture itself; nothing when it cannot be had. */
export async function fetchAsDataUri(address: string, format: ImageFormat = 'smallThumb'): Promise<string | undefined> {
  if (!address || isDataAddress(address)) return address || undefined;
  const record = computeUri({ uri: address }, format);
  if (/^https?:/i.test(record.uri ?? '')) return fetchSource(record);
  try {
    return await readLocal(address);
  } catch (error) {
    console.warn('a picture could not be read:', messageOf(error));
    return undefined;
  }
}
