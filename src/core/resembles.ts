import { isRecord } from './objects';

/**
 * Whether an untrusted value has the shape of an example: the same types under the same keys. A null in the example
 * matches anything, and an empty array or object matches any array or object. Extra keys are allowed.
 */
export function resembles(example: unknown, value: unknown): boolean {
  if (example === null || example === undefined) return true;
  if (Array.isArray(example))
    return Array.isArray(value) && (example.length === 0 || value.every((item) => resembles(example[0], item)));
  if (isRecord(example))
    return isRecord(value) && Object.entries(example).every(([key, part]) => resembles(part, value[key]));
  return typeof value === typeof example;
}
