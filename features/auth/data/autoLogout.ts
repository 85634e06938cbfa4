import * as conversations from '@/features/chat/data/conversations';
import * as notes from '@/features/notes/data/notes';
import { parseJson } from '@/src/core/parseJson';
import { delay, put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import * as outbox from '@/src/state/outbox';
import * as auth from './auth';

/** When the app signs the user out by itself: once a week with a `weekDay` (0 is Sunday), else once a year. Local time. */
export type AutoLogoutRule = {
  weekDay?: number | null;
  hour?: number;
  minutes?: number;
  seconds?: number;
  day?: number;
  /** 0 is January. */
  month?: number;
};

/** The reason of a scheduled logout. */
export const AUTO_LOGOUT = 'Date limit logout';

const isWeekly = ({ weekDay }: AutoLogoutRule) => weekDay !== undefined && weekDay !== null;

/** The moment that the rule names, in this week or this year; a day that the month lacks runs on as calendars do. */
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

/** Refused messages and notes do not count: they never go out by themselves, and would put the sign-out off for good. */
function* hasPendingWork(): Saga<boolean> {
  const hasPendingNotes = Object.values(yield* select(notes.selectors.written)).some(({ isRefused }) => !isRefused);
  return (
    hasPendingNotes ||
    (yield* select(outbox.selectors.hasWaiting)) ||
    (yield* select(conversations.selectors.hasPendingMessages))
  );
}

/** Signs the user out when a moment that the rule names has passed since the last one that was dealt with. */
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
  // What the user has done goes out first; this is asked every second.
  if (yield* hasPendingWork()) return;
  if (!isWeekly(rule)) {
    // A date such as the 31st gives a different moment from month to month.
    const year = new Date(now).getFullYear();
    if ((yield* select(auth.selectors.lastYearlyLogout)) === year) return;
    yield* put(auth.actions.setLastYearlyLogout(year));
  }
  yield* put(auth.actions.setLastLogout(target));
  yield* delay(500);
  yield* put(app.actions.logout(AUTO_LOGOUT));
}
