import type { UnknownAction } from 'redux';
import { logout, restored, type StoredState } from '@/src/core/signals';
import { actions } from '@/src/state/app';
import { leftBehind } from './leftBehind';
import { lifetimeOf } from './lifetimes';
import { type RootState, slices } from './slices';

type Fields = Record<string, unknown>;

type Slice = { initialState: Fields; reducer(state: Fields | undefined, action: UnknownAction): Fields };
const mounted = Object.entries(slices as unknown as Record<string, Slice>);

const restore = (name: string, fields: Fields, stored: StoredState): Fields =>
  stored[name] ? { ...fields, ...stored[name] } : fields;

/** Resets the fields whose lifetime has ended, e.g. at a logout. `lifetimes.ts` defines each field's lifetime. */
const resetFields = (
  end: 'untilLogout' | 'untilCleared',
  name: string,
  fields: Fields,
  { initialState }: Slice,
): Fields =>
  Object.fromEntries(
    Object.keys({ ...initialState, ...fields }).map((field) => [
      field,
      lifetimeOf(name, field)[end] ? initialState[field] : fields[field],
    ]),
  );

/** While no one is signed in, discards new drafts and other user input, so that the next user does not see them. */
const ignoreUserFields = (name: string, fields: Fields, next: Fields): Fields =>
  Object.fromEntries(
    Object.entries(next).map(([field, value]) => [field, lifetimeOf(name, field).isUserInput ? fields[field] : value]),
  );

/** Runs every slice's reducer, after restoring saved fields (at launch) or resetting fields (e.g. at a logout). */
export function rootReducer(state: RootState | undefined, incoming: UnknownAction): RootState {
  const before = (state ?? {}) as Record<string, Fields>;
  const after: Record<string, Fields> = {};
  let hasChanged = state === undefined;
  // Match these actions here, not once per slice in the loop: this code runs for every action.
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
    if (end) fields = resetFields(end, name, fields, slice);
    after[name] = slice.reducer(fields, incoming);
    if (isSignedOut && after[name] !== fields) after[name] = ignoreUserFields(name, fields, after[name]);
    hasChanged ||= after[name] !== before[name];
  }
  if (state && logout.match(incoming))
    after.outbox = { ...after.outbox, leftBehind: leftBehind(state, incoming.payload.reason) };
  return hasChanged ? (after as RootState) : state!;
}
