import { isRecord } from './objects';

/**
 * Whether a value from outside has the form of an example: the same kinds of values under the same keys. What the example
 * leaves open, by a null or an empty list or record, may be anything of that kind; further keys are welcome.
 */
export function resembles(example: unknown, value: unknown): boolean {
  if (example === null || example === undefined) return true;
  if (Array.isArray(example))
    return Array.isArray(value) && (example.length === 0 || value.every((item) => resembles(example[0], item)));
  if (isRecord(example))
    return isRecord(value) && Object.entries(example).every(([key, part]) => resembles(part, value[key]));
  return typeof value === typeof example;
}
