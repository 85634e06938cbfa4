import { foldText } from '@/src/core/foldText';
import type { UserRecord } from './userRecord';

/** Caches each user's name in lower case and without accents. Safe because records are immutable. */
const nameCache = new WeakMap<UserRecord, string>();
function normalizedName(user: UserRecord): string {
  let name = nameCache.get(user);
  if (name === undefined) {
    name = foldText(` ${user.profile?.firstName ?? ''} ${user.profile?.lastName ?? ''}`);
    nameCache.set(user, name);
  }
  return name;
}

/** Enough cached users to fill the screen until the server's search results arrive. */
const MAX_RESULTS = 30;

/** Searches the cached users, for results at once and offline. Each typed word must be the start of a name. */
export function findKnownPeople(users: readonly UserRecord[], text: string, myId: string | null): UserRecord[] {
  const words = foldText(text).split(/\s+/).filter(Boolean);
  return users
    .filter((user) => user.userId !== myId && normalizedName(user).trim() !== '')
    .filter((user) =>
      words.every((word) => normalizedName(user).includes(` ${word}`) || normalizedName(user).includes(`-${word}`)),
    )
    .sort((one, other) => (normalizedName(one) < normalizedName(other) ? -1 : 1))
    .slice(0, MAX_RESULTS);
}

/** The letter that a user is listed under; "#" if the first name does not start with a letter. */
export const initialOf = (user: UserRecord | undefined): string =>
  (user && /^ ?(\p{L})/u.exec(normalizedName(user))?.[1]?.toUpperCase()) || '#';
