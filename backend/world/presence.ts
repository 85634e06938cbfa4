import { iso, MINUTE } from '../time.ts';
import { lot } from './colleagues.ts';
import type { Person } from './people.ts';

export type Presence = { userStatus: 'ONLINE' | 'AWAY' | 'BUSY' | 'OFFLINE'; userLastActiveDate: string | null };

const COFFEE = 20 * MINUTE;

/** Somebody with an account is here while their app calls; the other colleagues come and go by themselves. */
export function presenceOf({ userId, lastCall }: Person, isAccount: boolean, now = Date.now()): Presence {
  if (isAccount || lastCall) {
    const isHere = lastCall !== undefined && now - lastCall < 1.5 * MINUTE;
    return { userStatus: isHere ? 'ONLINE' : 'OFFLINE', userLastActiveDate: lastCall ? iso(lastCall) : null };
  }
  const period = Math.floor(now / COFFEE);
  const mood = lot(Number(userId), period, 10);
  const userStatus = (['ONLINE', 'ONLINE', 'ONLINE', 'AWAY', 'BUSY'] as const)[mood] ?? 'OFFLINE';
  const lastActive = userStatus === 'OFFLINE' ? period * COFFEE - lot(Number(userId), period + 1, 2000) * MINUTE : now;
  return { userStatus, userLastActiveDate: iso(lastActive) };
}
