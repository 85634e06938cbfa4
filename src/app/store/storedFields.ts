/** What of the store lies on the device, and under which keys. */
import { mergeDeep } from '@/src/core/mergeDeep';
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import { resembles } from '@/src/core/resembles';
import type { StoredState } from '@/src/core/signals';
import { lifetimeOf } from './lifetimes';
import { type RootState, slices } from './slices';

export const fields = Object.entries(slices).flatMap(([slice, { initialState }]) =>
  Object.entries(initialState)
    .map(([field, initial]) => ({ slice: slice as keyof RootState, field, key: `${slice}.${field}`, initial: initial as unknown, ...lifetimeOf(slice, field) }))
    .filter(({ stored }) => stored),
);
export type Field = (typeof fields)[number];
type Entries = Map<string, unknown>;

export function entriesOf({ key, byEntry }: Field, value: unknown): Entries {
  if (!byEntry) return new Map([[key, value]]);
  return new Map(Object.entries(value as Record<string, unknown>).map(([part, entry]) => [`${key}/${part}`, entry]));
}

/** What to write and what to remove to get from one value of a field to the next. */
export function difference(field: Field, before: unknown, after: unknown) {
  const [older, newer] = [entriesOf(field, before ?? {}), entriesOf(field, after)];
  const written: Record<string, string> = {};
  for (const [key, value] of newer) if (value !== undefined && (before === undefined || value !== older.get(key))) written[key] = JSON.stringify(value);
  return { written, removed: [...older.keys()].filter((key) => newer.get(key) === undefined) };
}

export type IsWanted = (field: Field) => boolean | undefined;

/**
 * What lies on the device may be damaged, or come from another version of the app: only what has the form that the slice
 * begins with gets in. Keys that are new since then are filled in.
 */
function readWhole({ key, initial }: Field, texts: Record<string, string>): unknown {
  const value = parseJson<unknown>(texts[key], undefined);
  const filled = isRecord(initial) && isRecord(value) ? mergeDeep(initial, value) : value;
  return filled !== undefined && resembles(initial, filled) ? filled : undefined;
}

function readParts({ key, isEntry = () => true }: Field, texts: Record<string, string>): unknown {
  const parts = Object.keys(texts)
    .filter((part) => part.startsWith(`${key}/`))
    .map((part) => [part.slice(key.length + 1), parseJson<unknown>(texts[part], undefined)] as const)
    .filter(([, entry]) => entry !== undefined && isEntry(entry));
  return parts.length > 0 ? Object.fromEntries(parts) : undefined;
}

/** The state that a run begins with, out of the texts that the last one has left. */
export function collect(texts: Record<string, string>, isWanted: IsWanted): StoredState {
  const state: StoredState = {};
  for (const field of fields.filter(isWanted)) {
    const value = (field.byEntry ? readParts : readWhole)(field, texts);
    if (value !== undefined) (state[field.slice] ??= {})[field.field] = value;
  }
  return state;
}
