/** Lists that are always sent as null when empty, as a real server may do: everyday development then exercises that case. */
const OFTEN_NULL = new Set(['answers', 'contents', 'coreObjects', 'next', 'userGrants']);

/** Replaces empty lists in response data with null. With `isEverywhere`, all of them, and every other list gets a null entry. */
export function withNullLists(value: unknown, isEverywhere: boolean, key = ''): unknown {
  if (Array.isArray(value)) {
    if (value.length === 0) return isEverywhere || OFTEN_NULL.has(key) ? null : value;
    const entries = value.map((entry) => withNullLists(entry, isEverywhere));
    return isEverywhere ? [null, ...entries] : entries;
  }
  if (typeof value !== 'object' || value === null || value instanceof Date) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [name, withNullLists(field, isEverywhere, name)]),
  );
}
