/** Keeps what a user has not sent when their session ends by force, until the same user signs in again. */
import { isForcedLogout } from '@/features/auth/data/auth';
import type { StoredState } from '@/src/core/signals';
import type { RootState } from './slices';
import { collect, difference, fields, type IsWanted } from './storedFields';

const isInput: IsWanted = ({ isUserInput }) => isUserInput;

/** The user input as it is stored, by storage key. */
const inputOf = (state: RootState): Record<string, string> =>
  Object.assign(
    {},
    ...fields
      .filter(isInput)
      .map(
        (field) => difference(field, undefined, (state[field.slice] as Record<string, unknown>)[field.field]).written,
      ),
  );

/** What stays after a logout. Nothing if the user has chosen to sign out. */
export function leftBehind(state: RootState, reason: string): RootState['outbox']['leftBehind'] {
  if (!isForcedLogout(reason)) return null;
  const { userId } = state.me;
  return userId === null ? state.outbox.leftBehind : { userId, input: inputOf(state) };
}

/** The state to restore after a sign-in: the user's own input, but nobody else's. */
export function returnLeftBehind(state: RootState, userId: string): StoredState {
  const left = state.outbox.leftBehind;
  const input = left?.userId === userId ? collect({ ...left.input, ...inputOf(state) }, isInput) : {};
  return { ...input, outbox: { ...input.outbox, leftBehind: null } };
}
