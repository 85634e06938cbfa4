import type { UnknownAction } from 'redux';
import { logout, restored, type StoredState } from '@/src/core/signals';
import { actions } from '@/src/state/app';
import { lifetimeOf } from './lifetimes';
import { type RootState, slices } from './slices';

type Fields = Record<string, unknown>;

type Slice = { initialState: Fields; reducer(state: Fields | undefined, action: UnknownAction): Fields };
const mounted = Object.entries(slices as unknown as Record<string, Slice>);

const restore = (name: string, fields: Fields, stored: StoredState): Fields =>
  stored[name] ? { ...fields, ...stored[name] } : fields;

/** Returns every field whose life ends here to its initial value. */
const forget = (end: 'untilLogout' | 'untilCleared', name: string, fields: Fields, { initialState }: Slice): Fields =>
  Object.fromEntries(
    Object.keys({ ...initialState, ...fields }).map((field) => [
      field,
      lifetimeOf(name, field)[end] ? initialState[field] : fields[field],
    ]),
  );

/** What a slice has become, but for what nobody can have written. */
const refuse = (name: string, fields: Fields, next: Fields): Fields =>
  Object.fromEntries(
    Object.entries(next).map(([field, value]) => [field, lifetimeOf(name, field).needsUser ? fields[field] : value]),
  );

/** Runs every slice's reducer; the state stays the same object when none of them changes. */
export function rootReducer(state: RootState | undefined, incoming: UnknownAction): RootState {
  const before = (state ?? {}) as Record<string, Fields>;
  const after: Record<string, Fields> = {};
  let hasChanged = state === undefined;
  // Asked once, not for each slice: every action passes here.
  const stored = restored.match(incoming) ? incoming.payload : undefined;
  const end = logout.match(incoming)
    ? 'untilLogout'
    : actions.clearPersist.match(incoming)
      ? 'untilCleared'
      : undefined;
  const isSignedOut = before.auth?.isSignedOut === true;
  for (const [name, slice] of mounted) {
    let fields = before[name] ?? slice.initialState;
    if (stored) fields = restore(name, fields, stored);
    if (end) fields = forget(end, name, fields, slice);
    after[name] = slice.reducer(fields, incoming);
    if (isSignedOut && after[name] !== fields) after[name] = refuse(name, fields, after[name]);
    hasChanged ||= after[name] !== before[name];
  }
  return hasChanged ? (after as RootState) : state!;
}
