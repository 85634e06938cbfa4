/**
 * Ids in an order, in pieces: one more id copies one piece and the short list of pieces, however many ids there are.
 * `compare` must give a total order, and know every id that is already in the list.
 */
export type SortedIds = readonly (readonly string[])[];
type Compare = (a: string, b: string) => number;

const LONGEST = 256;

/** The first index for which `isPast` is true; `length` when there is none. New ids mostly join at the end, so that is tried first. */
function firstIndex(length: number, isPast: (index: number) => boolean): number {
  if (length === 0 || !isPast(length - 1)) return length;
  let [low, high] = [0, length - 1];
  while (low < high) {
    const middle = (low + high) >> 1;
    if (isPast(middle)) high = middle;
    else low = middle + 1;
  }
  return low;
}

const pieceFor = (ids: SortedIds, id: string, compare: Compare) =>
  firstIndex(ids.length, (index) => compare(ids[index]!.at(-1)!, id) >= 0);
const placeIn = (piece: readonly string[], id: string, compare: Compare) =>
  firstIndex(piece.length, (index) => compare(piece[index]!, id) >= 0);

export function addId(ids: SortedIds, id: string, compare: Compare): SortedIds {
  if (ids.length === 0) return [[id]];
  const index = Math.min(pieceFor(ids, id, compare), ids.length - 1);
  const piece = ids[index]!;
  const place = placeIn(piece, id, compare);
  if (piece[place] === id) return ids;
  if (piece.length === LONGEST && place === LONGEST) return [...ids.slice(0, index + 1), [id], ...ids.slice(index + 1)];
  const longer = [...piece.slice(0, place), id, ...piece.slice(place)];
  const pieces = longer.length > LONGEST ? [longer.slice(0, LONGEST / 2), longer.slice(LONGEST / 2)] : [longer];
  return [...ids.slice(0, index), ...pieces, ...ids.slice(index + 1)];
}

export function removeId(ids: SortedIds, id: string, compare: Compare): SortedIds {
  const index = pieceFor(ids, id, compare);
  const piece = ids[index];
  const place = piece ? placeIn(piece, id, compare) : 0;
  if (piece?.[place] !== id) return ids;
  const shorter = [...piece.slice(0, place), ...piece.slice(place + 1)];
  return [...ids.slice(0, index), ...(shorter.length > 0 ? [shorter] : []), ...ids.slice(index + 1)];
}

/** The last `amount` ids, or of those that pass the test, last first. */
export function lastIds(ids: SortedIds, amount: number, test: (id: string) => boolean = () => true): string[] {
  const last: string[] = [];
  for (let index = ids.length - 1; index >= 0 && last.length < amount; index -= 1) {
    const piece = ids[index]!;
    for (let place = piece.length - 1; place >= 0 && last.length < amount; place -= 1)
      if (test(piece[place]!)) last.push(piece[place]!);
  }
  return last;
}
