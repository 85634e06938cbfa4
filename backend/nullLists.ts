/** Fields that are null if their list is empty. Production servers may do this, so the app must cope with it. */
const OFTEN_NULL = new Set(['answers', 'contents', 'coreObjects', 'next', 'userGrants']);

/** Replaces empty lists by null in the fields of `OFTEN_NULL`, or in all fields if `isEverywhere`. */
export function withNullLists(value: unknown, isEverywhere: boolean, key = ''): unknown {
  if (Array.isArray(value)) {
    if (value.length === 0) return isEverywhere || OFTEN_NULL.has(key) ? null : value;
    const entries = value.map((entry) => withNullLists(entry, isEverywhere));
    // `isEverywhere` is set only by tests. They check that the app can also handle a null entry in a list.
    return isEverywhere ? [null, ...entries] : entries;
  }
  if (typeof value !== 'object' || value === null || value instanceof Date) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [name, withNullLists(field, isEverywhere, name)]),
  );
}
