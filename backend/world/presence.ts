import { iso, MINUTE } from '../time.ts';
import { seededRandom } from './colleagues.ts';
import type { Person } from './people.ts';

export type Presence = { userStatus: 'ONLINE' | 'AWAY' | 'BUSY' | 'OFFLINE'; userLastActiveDate: string | null };

const STATUS_PERIOD_MS = 20 * MINUTE;

/** Real users are online while their app sends requests. Generated colleagues get a pseudo-random status. */
export function presenceOf({ userId, lastCall }: Person, isAccount: boolean, now = Date.now()): Presence {
  if (isAccount || lastCall) {
    const isHere = lastCall !== undefined && now - lastCall < 1.5 * MINUTE;
    return { userStatus: isHere ? 'ONLINE' : 'OFFLINE', userLastActiveDate: lastCall ? iso(lastCall) : null };
  }
  const period = Math.floor(now / STATUS_PERIOD_MS);
  const roll = seededRandom(Number(userId), period, 10);
  const userStatus = (['ONLINE', 'ONLINE', 'ONLINE', 'AWAY', 'BUSY'] as const)[roll] ?? 'OFFLINE';
  const lastActive =
    userStatus === 'OFFLINE'
      ? period * STATUS_PERIOD_MS - seededRandom(Number(userId), period + 1, 2000) * MINUTE
      : now;
  return { userStatus, userLastActiveDate: iso(lastActive) };
}
