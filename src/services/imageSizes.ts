/** Remembers the sizes of remote images, so that layouts need not wait. Forgets a size two days after its last use. */
import { keyValue } from '@/platform/storage/keyValue';
import { remoteImageSize } from '@/platform/media/remoteImageSize';
import { parseJson } from '@/src/core/parseJson';

/** An image's width, height and time of last use. */
type Entry = { w: number; h: number; d: number };
type Sizes = Map<string, Entry>;

const STORAGE_KEY = '@imageSizes';
const MAX_AGE_MS = 172_800_000;
const SAVE_DEBOUNCE_MS = 3000;

let loading: Promise<Sizes> | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let savedAt = 0;

async function load(): Promise<Sizes> {
  // A browser can block storage. The images are then simply measured again.
  const stored = parseJson<Record<string, Entry>>(await keyValue.get(STORAGE_KEY).catch(() => undefined), {});
  return new Map(Object.entries(stored).filter(([, { d }]) => Date.now() - d <= MAX_AGE_MS));
}

/** Saves the image sizes. If a sign-out has cleared the storage, drops the previous user's image sizes before that. */
async function save(sizes: Sizes) {
  const wasCleared = savedAt > 0 && (await keyValue.get(STORAGE_KEY)) === undefined;
  if (wasCleared) for (const [url, { d }] of sizes) if (d < savedAt) sizes.delete(url);
  savedAt = Date.now();
  await keyValue.set(STORAGE_KEY, JSON.stringify(Object.fromEntries(sizes)));
}

/** Calls `onSize` with an image's size in pixels. Does not call it if the image cannot be loaded. */
export async function getSizeWithHeaders(
  url: string,
  headers: Record<string, string> | undefined,
  onSize: (width: number, height: number) => void,
) {
  const sizes = await (loading ??= load());
  try {
    const known = sizes.get(url);
    const { width, height } = known ? { width: known.w, height: known.h } : await remoteImageSize(url, headers);
    sizes.set(url, { w: width, h: height, d: Date.now() });
    clearTimeout(timer);
    timer = setTimeout(() => void save(sizes), SAVE_DEBOUNCE_MS);
    onSize(width, height);
  } catch (error) {
    console.warn('check fail', url, error);
  }
}

export const getSize = (url: string, onSize: (width: number, height: number) => void) =>
  getSizeWithHeaders(url, undefined, onSize);
