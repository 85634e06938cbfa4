import { isRecord } from './objects';

/** Whether `value` has the fields and types of `example`. In `example`, null means any value, `[]` any array. */
export function resembles(example: unknown, value: unknown): boolean {
  if (example === null || example === undefined) return true;
  if (Array.isArray(example))
    return Array.isArray(value) && (example.length === 0 || value.every((item) => resembles(example[0], item)));
  if (isRecord(example))
    return isRecord(value) && Object.entries(example).every(([key, part]) => resembles(part, value[key]));
  return typeof value === typeof example;
}
