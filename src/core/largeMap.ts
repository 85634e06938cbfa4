/** An immutable map for thousands of entries (a hash trie). An update copies only a small part of the map. */
export type LargeMap<T> = Level & { readonly holds?: T };
/** A trie node: an array of child nodes, or of entries at the lowest level. */
type Level = readonly unknown[];
type Entry<T> = readonly [id: string, value: T];

const LEVELS = 3;
const BITS = 5;
export const EMPTY_MAP: Level = Array.from({ length: 2 ** BITS });

function hash(id: string): number {
  let value = 0;
  for (let index = 0; index < id.length; index += 1) value = (Math.imul(value, 31) + id.charCodeAt(index)) | 0;
  return value ^ (value >>> 15);
}

const slotAt = (code: number, level: number) => (code >>> (level * BITS)) & (2 ** BITS - 1);

export function getValue<T>(map: LargeMap<T>, id: string): T | undefined {
  const code = hash(id);
  let node: Level | undefined = map;
  for (let level = 0; level < LEVELS && node; level += 1) node = node[slotAt(code, level)] as Level | undefined;
  return (node as readonly Entry<T>[] | undefined)?.find((entry) => entry[0] === id)?.[1];
}

/** Returns a copy of a node with one entry changed, or removed if `value` is undefined. */
function replace(node: Level | undefined, id: string, value: unknown, code: number, level: number): Level {
  if (level === LEVELS) {
    const others = ((node ?? []) as readonly Entry<unknown>[]).filter((entry) => entry[0] !== id);
    return value === undefined ? others : [...others, [id, value]];
  }
  const copy = (node ?? EMPTY_MAP).slice();
  const slot = slotAt(code, level);
  copy[slot] = replace(copy[slot] as Level | undefined, id, value, code, level + 1);
  return copy;
}

export const setValue = <T>(map: LargeMap<T>, id: string, value: T): LargeMap<T> =>
  replace(map, id, value, hash(id), 0);

export const removeValue = <T>(map: LargeMap<T>, id: string): LargeMap<T> =>
  getValue(map, id) === undefined ? map : replace(map, id, undefined, hash(id), 0);

export const largeMapOf = <T>(entries: readonly Entry<T>[]): LargeMap<T> =>
  entries.reduce<LargeMap<T>>((map, [id, value]) => setValue(map, id, value), EMPTY_MAP);

/** All entries, in no particular order. */
export const allEntries = <T>(map: LargeMap<T>): Entry<T>[] => map.flat(LEVELS).filter(Boolean) as Entry<T>[];

/** Compares two versions of a map. `changed` holds new and changed entries, `gone` the ids of removed entries. */
export function differenceOf<T>(
  before: LargeMap<T>,
  after: LargeMap<T>,
): { changed: readonly Entry<T>[]; gone: readonly string[] } {
  const [changed, gone]: [Entry<T>[], string[]] = [[], []];
  const compare = (one: Level | undefined, other: Level | undefined, level: number) => {
    // The two maps share this part of the tree, so nothing in it has changed.
    if (one === other) return;
    if (level < LEVELS) {
      for (let slot = 0; slot < 2 ** BITS; slot += 1)
        compare(one?.[slot] as Level | undefined, other?.[slot] as Level | undefined, level + 1);
      return;
    }
    const [older, newer] = [
      new Map(one as readonly Entry<T>[] | undefined),
      new Map(other as readonly Entry<T>[] | undefined),
    ];
    for (const entry of newer) if (older.get(entry[0]) !== entry[1]) changed.push(entry);
    for (const id of older.keys()) if (!newer.has(id)) gone.push(id);
  };
  compare(before, after, 0);
  return { changed, gone };
}
