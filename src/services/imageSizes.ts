/** A persisted two-day cache of remote image sizes, so that layouts that depend on a size don't have to wait for it. */
import { keyValue } from '@/platform/storage/keyValue';
import { pictureSize } from '@/platform/media/pictureSize';
import { parseJson } from '@/src/core/parseJson';

/** An image's width, height and time of last use. */
type Entry = { w: number; h: number; d: number };
type Sizes = Map<string, Entry>;

const MARK = '@imageSizes';
const KEPT_FOR = 172_800_000;
const SAVE_DELAY = 3000;

let loading: Promise<Sizes> | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let savedAt = 0;

async function load(): Promise<Sizes> {
  const stored = parseJson<Record<string, Entry>>(await keyValue.get(MARK), {});
  return new Map(Object.entries(stored).filter(([, { d }]) => Date.now() - d <= KEPT_FOR));
}

/** Persists the cache. If a sign-out has cleared the key-value storage, first drops the previous user's entries. */
async function save(sizes: Sizes) {
  const wasCleared = savedAt > 0 && (await keyValue.get(MARK)) === undefined;
  if (wasCleared) for (const [address, { d }] of sizes) if (d < savedAt) sizes.delete(address);
  savedAt = Date.now();
  await keyValue.set(MARK, JSON.stringify(Object.fromEntries(sizes)));
}

/** Calls `onSize` with an image's size in pixels. Does not call it if the image cannot be loaded. */
export async function getSizeWithHeaders(
  address: string,
  headers: Record<string, string> | undefined,
  onSize: (width: number, height: number) => void,
) {
  const sizes = await (loading ??= load());
  try {
    const known = sizes.get(address);
    const { width, height } = known ? { width: known.w, height: known.h } : await pictureSize(address, headers);
    sizes.set(address, { w: width, h: height, d: Date.now() });
    clearTimeout(timer);
    timer = setTimeout(() => void save(sizes), SAVE_DELAY);
    onSize(width, height);
  } catch (error) {
    console.warn('check fail', address, error);
  }
}

export const getSize = (address: string, onSize: (width: number, height: number) => void) =>
  getSizeWithHeaders(address, undefined, onSize);
