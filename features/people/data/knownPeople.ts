import { foldText } from '@/src/core/foldText';
import type { UserRecord } from './userRecord';

/** Without accents and capitals. Records never change in place, so each is folded once. */
const folded = new WeakMap<UserRecord, string>();
function fold(user: UserRecord): string {
  let name = folded.get(user);
  if (name === undefined) {
    name = foldText(` ${user.profile?.firstName ?? ''} ${user.profile?.lastName ?? ''}`);
    folded.set(user, name);
  }
  return name;
}

/** A screenful: the back end knows the rest. */
const MOST = 30;

/**
 * The people already on the device whose names have a word that begins with each typed word, by first name; never the
 * signed-in user. They answer while one types, before the back end has, and without a text when that is out of reach.
 */
export function findKnownPeople(users: readonly UserRecord[], text: string, myId: string | null): UserRecord[] {
  const words = foldText(text).split(/\s+/).filter(Boolean);
  return users
    .filter((user) => user.userId !== myId && fold(user).trim() !== '')
    .filter((user) => words.every((word) => fold(user).includes(` ${word}`) || fold(user).includes(`-${word}`)))
    .sort((one, other) => (fold(one) < fold(other) ? -1 : 1))
    .slice(0, MOST);
}

/** The letter that a person stands under in the list; "#" for a name that begins with none. */
export const initialOf = (user: UserRecord | undefined): string =>
  (user && /^ ?(\p{L})/u.exec(fold(user))?.[1]?.toUpperCase()) || '#';
