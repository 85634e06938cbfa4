/** The persisted fields of the store, with their storage keys. */
import { mergeDeep } from '@/src/core/mergeDeep';
import { allEntries, differenceOf, EMPTY_MAP, type LargeMap, largeMapOf } from '@/src/core/largeMap';
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import { resembles } from '@/src/core/resembles';
import type { StoredState } from '@/src/core/signals';
import { lifetimeOf } from './lifetimes';
import { type RootState, slices } from './slices';

export const fields = Object.entries(slices).flatMap(([slice, { initialState }]) =>
  Object.entries(initialState)
    .map(([field, initial]) => ({
      slice: slice as keyof RootState,
      field,
      key: `${slice}.${field}`,
      initial: initial as unknown,
      ...lifetimeOf(slice, field),
    }))
    .filter(({ stored }) => stored),
);
export type Field = (typeof fields)[number];
type Entries = Map<string, unknown>;

/** Whether a persisted field holds a `LargeMap` (see `src/core/largeMap.ts`) rather than a plain object. */
const isLarge = ({ byEntry, initial }: Field) => byEntry && Array.isArray(initial);

export function entriesOf(field: Field, value: unknown): Entries {
  const { key, byEntry } = field;
  if (!byEntry) return new Map([[key, value]]);
  const entries = isLarge(field)
    ? allEntries(value as LargeMap<unknown>)
    : Object.entries(value as Record<string, unknown>);
  return new Map(entries.map(([part, entry]) => [`${key}/${part}`, entry]));
}

/** The keys to write and to remove when a field changes from `before` to `after`. */
export function difference(field: Field, before: unknown, after: unknown) {
  if (isLarge(field)) {
    const { changed, gone } = differenceOf((before ?? EMPTY_MAP) as LargeMap<unknown>, after as LargeMap<unknown>);
    const texts = changed.map(([id, value]) => [`${field.key}/${id}`, JSON.stringify(value)]);
    return {
      written: Object.fromEntries(texts) as Record<string, string>,
      removed: gone.map((id) => `${field.key}/${id}`),
    };
  }
  const [older, newer] = [entriesOf(field, before ?? {}), entriesOf(field, after)];
  const written: Record<string, string> = {};
  for (const [key, value] of newer)
    if (value !== undefined && (before === undefined || value !== older.get(key))) written[key] = JSON.stringify(value);
  return { written, removed: [...older.keys()].filter((key) => newer.get(key) === undefined) };
}

export type IsWanted = (field: Field) => boolean | undefined;

export const isInput: IsWanted = ({ isUserInput }) => isUserInput;
const inputPrefixes = fields.filter(isInput).map(({ key }) => `${key}/`);
export const isInputKey = (key: string) => inputPrefixes.some((prefix) => key.startsWith(prefix));

/** Reads a field that is stored as a whole. Ignores a corrupt value; missing properties get their defaults. */
function readWholeField({ key, initial }: Field, texts: Record<string, string>): unknown {
  const value = parseJson<unknown>(texts[key], undefined);
  const filled = isRecord(initial) && isRecord(value) ? mergeDeep(initial, value) : value;
  return filled !== undefined && resembles(initial, filled) ? filled : undefined;
}

function readFieldEntries(field: Field, texts: Record<string, string>): unknown {
  const { key, isEntry = () => true } = field;
  const parts = Object.keys(texts)
    .filter((part) => part.startsWith(`${key}/`))
    .map((part) => [part.slice(key.length + 1), parseJson<unknown>(texts[part], undefined)] as const)
    .filter(([, entry]) => entry !== undefined && isEntry(entry));
  if (parts.length === 0) return undefined;
  return isLarge(field) ? largeMapOf(parts) : Object.fromEntries(parts);
}

/** Parses the key-value pairs read from storage into the Redux state to rehydrate. */
export function collect(texts: Record<string, string>, isWanted: IsWanted): StoredState {
  const state: StoredState = {};
  for (const field of fields.filter(isWanted)) {
    const value = (field.byEntry ? readFieldEntries : readWholeField)(field, texts);
    if (value !== undefined) (state[field.slice] ??= {})[field.field] = value;
  }
  return state;
}
