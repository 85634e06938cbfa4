/**
 * When a session ends by force, what the user has not sent stays in the storage until the same user signs in again. All
 * browser tabs share that storage, so it also has what was entered in the other tabs.
 */
import { isForcedLogout } from '@/features/auth/data/auth';
import type { StoredState } from '@/src/core/signals';
import type { RootState } from './slices';
import { collect, difference, fields, isInput } from './storedFields';

/** The user input in the store, by storage key. */
const inputOf = (state: RootState): Record<string, string> =>
  Object.assign(
    {},
    ...fields
      .filter(isInput)
      .map(
        (field) => difference(field, undefined, (state[field.slice] as Record<string, unknown>)[field.field]).written,
      ),
  );

/** The id of the user whose input stays after a logout. Null if the user has chosen to sign out. */
export function leftBehind({ me, outbox }: RootState, reason: string): string | null {
  return isForcedLogout(reason) ? (me.userId ?? outbox.leftBehind) : null;
}

/** The state to restore after a sign-in: the user's `stored` input, and what they have entered since. */
export function returnLeftBehind(state: RootState, stored: Record<string, string>): StoredState {
  const input = collect({ ...stored, ...inputOf(state) }, isInput);
  return { ...input, outbox: { ...input.outbox, leftBehind: null } };
}
