/** Neither a list nor a plain value. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A record without one of its entries; the same record when it has no such entry. */
export function without<T>(record: Readonly<Record<string, T>>, key: string): Readonly<Record<string, T>> {
  if (!Object.hasOwn(record, key)) return record;
  const { [key]: _removed, ...others } = record;
  return others;
}

/** Whether two values have the same JSON text; `callback` is told too. The order of keys counts. */
export function compareObjects(a: unknown, b: unknown, callback?: (isEqual: boolean) => void): boolean {
  const isEqual = JSON.stringify(a) === JSON.stringify(b);
  callback?.(isEqual);
  return isEqual;
}

/** The first letter large, the others small; null for no text. */
export const toCapitalise = (text?: string | null): string | null =>
  text ? text[0]!.toUpperCase() + text.slice(1).toLowerCase() : null;

/** For the beginning of a line or a name: the first letter large, the others as they are. */
export const withCapital = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** The entries whose key passes the test. */
export const filterObjectByKey = <T>(
  record: Readonly<Record<string, T>> | null | undefined,
  test: ((key: string) => boolean) | null | undefined,
) => (record && test ? Object.fromEntries(Object.entries(record).filter(([key]) => test(key))) : null);

/** The items by one of their fields; of two with the same value the later one stays. */
export const collectionToDict = <T, K extends keyof T>(list: readonly T[], key: K): Record<string, T> =>
  Object.fromEntries(list.map((item) => [String(item[key]), item]));

/**
 * Keeps the identity of a derived value: as long as its JSON text stays the same, the memo returns the first instance,
 * and what draws it is not drawn again. Make one for each component instance.
 */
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
