import * as conversations from '@/features/chat/data/conversations';
import * as notes from '@/features/notes/data/notes';
import { systemModalClosed } from '@/platform/views/systemModal';
import { parseJson } from '@/src/core/parseJson';
import { delay, put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import * as outbox from '@/src/state/outbox';
import * as auth from './auth';
import { forceLogout } from './forceLogout';

/** When to log out automatically, in local time. Weekly if `weekDay` is set (0 is Sunday), otherwise yearly. */
export type AutoLogoutRule = {
  weekDay?: number | null;
  hour?: number;
  minutes?: number;
  seconds?: number;
  day?: number;
  /** The month of a yearly logout; 0 is January. */
  month?: number;
};

const isWeekly = ({ weekDay }: AutoLogoutRule) => weekDay !== undefined && weekDay !== null;

/** Returns the time of the logout scheduled for this week or this year. It may already have passed. */
export function logoutTarget(rule: AutoLogoutRule, now: number): number {
  const { weekDay, hour = 0, minutes = 0, seconds = 0, day = 0, month = 0 } = rule;
  const target = new Date(now);
  target.setMilliseconds(0);
  target.setSeconds(seconds);
  target.setMinutes(minutes);
  target.setHours(hour);
  if (weekDay !== undefined && weekDay !== null) {
    target.setDate(target.getDate() + weekDay - new Date(now).getDay());
  } else {
    target.setDate(day);
    target.setMonth(month);
  }
  return target.getTime();
}

/** Whether changes are still unsent. Rejected changes don't count: they would postpone the logout forever. */
function* hasPendingWork(): Saga<boolean> {
  const hasPendingNotes = Object.values(yield* select(notes.selectors.written)).some(({ isRefused }) => !isRefused);
  return (
    hasPendingNotes ||
    (yield* select(outbox.selectors.hasWaiting)) ||
    (yield* select(conversations.selectors.hasPendingMessages))
  );
}

/** Signs the user out if an automatic logout is due. */
export function* checkAutoLogout(ruleText: string): Saga {
  const rule = parseJson<AutoLogoutRule | undefined>(ruleText, undefined);
  if (!rule) {
    console.warn('autoLogout bad formatted:', ruleText);
    return;
  }
  const now = Date.now();
  const target = logoutTarget(rule, now);
  const lastLogout = yield* select(auth.selectors.lastLogout);
  if (!lastLogout) {
    yield* put(auth.actions.setLastLogout(target));
    return;
  }
  if (target === lastLogout || target >= now) return;
  // Don't log out before pending changes are sent and the photo picker has closed. The next check is in a second.
  if (systemModalClosed() || (yield* hasPendingWork())) return;
  if (!isWeekly(rule)) {
    // Don't log out twice a year: if the rule's `day` is 31, `target` is a different date in shorter months.
    const year = new Date(now).getFullYear();
    if ((yield* select(auth.selectors.lastYearlyLogout)) === year) return;
    yield* put(auth.actions.setLastYearlyLogout(year));
  }
  yield* put(auth.actions.setLastLogout(target));
  yield* delay(500);
  yield* forceLogout(auth.FORCED_LOGOUT.scheduled);
}
