import { isRecord } from './objects';

type Fields = Readonly<Record<string, unknown>>;

/** Deep-merges `newer` into a copy of `older`. Arrays and primitives are replaced; undefined values are ignored. */
export function mergeDeep<T extends object>(older: T, newer: Partial<T>): T {
  const changes = Object.entries(newer)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]): [string, unknown] => {
      const known = Object.hasOwn(older, key) ? (older as Fields)[key] : undefined;
      return [key, isRecord(known) && isRecord(value) ? mergeDeep(known, value) : value];
    });
  return { ...older, ...Object.fromEntries(changes) };
}
