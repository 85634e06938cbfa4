/** Whether a value is an object other than null or an array. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Returns a record without the given key, or the same record if it lacks that key. */
export function without<T>(record: Readonly<Record<string, T>>, key: string): Readonly<Record<string, T>> {
  if (!Object.hasOwn(record, key)) return record;
  const { [key]: _removed, ...others } = record;
  return others;
}

/** Whether two values serialize to the same JSON, so key order matters. Also passes the result to `callback`. */
export function compareObjects(a: unknown, b: unknown, callback?: (isEqual: boolean) => void): boolean {
  const isEqual = JSON.stringify(a) === JSON.stringify(b);
  callback?.(isEqual);
  return isEqual;
}

/** Uppercases the first letter and lowercases the rest. Returns null for an empty text. */
export const toCapitalise = (text?: string | null): string | null =>
  text ? text[0]!.toUpperCase() + text.slice(1).toLowerCase() : null;

/** Uppercases the first letter and leaves the rest unchanged. */
export const withCapital = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** Keeps the entries whose key passes `test`. Returns null if either argument is missing. */
export const filterObjectByKey = <T>(
  record: Readonly<Record<string, T>> | null | undefined,
  test: ((key: string) => boolean) | null | undefined,
) => (record && test ? Object.fromEntries(Object.entries(record).filter(([key]) => test(key))) : null);

/** Indexes a list by one field. For duplicate keys the later item wins. */
export const collectionToDict = <T, K extends keyof T>(list: readonly T[], key: K): Record<string, T> =>
  Object.fromEntries(list.map((item) => [String(item[key]), item]));

/** Avoids re-renders: the returned function replaces a new object by the previous one if both have the same JSON. */
export function createJsonMemo<T>() {
  let text = '';
  let kept: T | null = null;
  const memo = (value: T): T => {
    const newText = JSON.stringify(value);
    if (newText === text) return kept as T;
    text = newText;
    kept = value;
    return value;
  };
  return Object.assign(memo, { eq: (value: T) => JSON.stringify(value) === text, getValue: () => kept });
}
