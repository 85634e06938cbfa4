/** The list fields that are always sent as null when empty. A production server may do this, so the app must cope. */
const OFTEN_NULL = new Set(['answers', 'contents', 'coreObjects', 'next', 'userGrants']);

/**
 * In a GraphQL response, replaces empty lists with null in the fields named in `OFTEN_NULL`. With `isEverywhere`, does
 * so in all fields, and also adds a null entry to every non-empty list.
 */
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
