/** A sorted list of ids, split into short arrays (chunks) so that an insert copies only one chunk. */
export type SortedIds = readonly (readonly string[])[];
/** Must never return 0 for two different ids. Otherwise, `removeId` may not find an id. */
type Compare = (a: string, b: string) => number;

const MAX_CHUNK_SIZE = 256;

/** Binary search for the first index where `isPast` is true; `length` if there is none. */
function firstIndex(length: number, isPast: (index: number) => boolean): number {
  // Check the end first, because most new ids belong there.
  if (length === 0 || !isPast(length - 1)) return length;
  let [low, high] = [0, length - 1];
  while (low < high) {
    const middle = (low + high) >> 1;
    if (isPast(middle)) high = middle;
    else low = middle + 1;
  }
  return low;
}

const chunkFor = (ids: SortedIds, id: string, compare: Compare) =>
  firstIndex(ids.length, (index) => compare(ids[index]!.at(-1)!, id) >= 0);
const indexIn = (chunk: readonly string[], id: string, compare: Compare) =>
  firstIndex(chunk.length, (index) => compare(chunk[index]!, id) >= 0);

export function addId(ids: SortedIds, id: string, compare: Compare): SortedIds {
  if (ids.length === 0) return [[id]];
  const index = Math.min(chunkFor(ids, id, compare), ids.length - 1);
  const chunk = ids[index]!;
  const place = indexIn(chunk, id, compare);
  if (chunk[place] === id) return ids;
  if (chunk.length === MAX_CHUNK_SIZE && place === MAX_CHUNK_SIZE)
    return [...ids.slice(0, index + 1), [id], ...ids.slice(index + 1)];
  const longer = [...chunk.slice(0, place), id, ...chunk.slice(place)];
  const chunks =
    longer.length > MAX_CHUNK_SIZE ? [longer.slice(0, MAX_CHUNK_SIZE / 2), longer.slice(MAX_CHUNK_SIZE / 2)] : [longer];
  return [...ids.slice(0, index), ...chunks, ...ids.slice(index + 1)];
}

export function removeId(ids: SortedIds, id: string, compare: Compare): SortedIds {
  const index = chunkFor(ids, id, compare);
  const chunk = ids[index];
  const place = chunk ? indexIn(chunk, id, compare) : 0;
  if (chunk?.[place] !== id) return ids;
  const shorter = [...chunk.slice(0, place), ...chunk.slice(place + 1)];
  return [...ids.slice(0, index), ...(shorter.length > 0 ? [shorter] : []), ...ids.slice(index + 1)];
}

/** The last `amount` ids that pass `test`, in reverse order. */
export function lastIds(ids: SortedIds, amount: number, test: (id: string) => boolean = () => true): string[] {
  const last: string[] = [];
  for (let index = ids.length - 1; index >= 0 && last.length < amount; index -= 1) {
    const chunk = ids[index]!;
    for (let place = chunk.length - 1; place >= 0 && last.length < amount; place -= 1)
      if (test(chunk[place]!)) last.push(chunk[place]!);
  }
  return last;
}
