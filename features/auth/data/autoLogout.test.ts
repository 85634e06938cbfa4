import type { UnknownAction } from 'redux';
import { runSaga } from 'redux-saga';
import { rootReducer } from '@/src/app/store/reducer';
import * as app from '@/src/state/app';
import * as auth from './auth';
import { type AutoLogoutRule, checkAutoLogout, logoutTarget } from './autoLogout';

const EMPTY = rootReducer(undefined, { type: 'init' });
const local = (text: string) => new Date(text).getTime();

test.each<[string, AutoLogoutRule, string, string]>([
  ['Monday of the current week', { weekDay: 1, hour: 3 }, '2026-03-18T12:00:00.500', '2026-03-16T03:00:00'],
  [
    'Sunday, which begins the current week',
    { weekDay: 0, hour: 3, minutes: 30 },
    '2026-03-18T12:00:00',
    '2026-03-15T03:30:00',
  ],
  ['a date in the current year', { day: 10, month: 5, hour: 4 }, '2026-03-15T12:00:00', '2026-06-10T04:00:00'],
  [
    'without a day, the previous month’s last day number in the rule’s month',
    { month: 5 },
    '2026-03-15T12:00:00',
    '2026-06-28T00:00:00',
  ],
])('the scheduled automatic logout is due on the day that the server configures: %s', (_name, rule, now, expected) => {
  expect(logoutTarget(rule, local(now))).toBe(local(expected));
});

/** Checks the rule once a day between two dates, and returns the days on which the user was signed out. */
async function signOutsBetween(rule: AutoLogoutRule, from: string, to: string, pending: object = {}) {
  const days: string[] = [];
  let state = auth.initialState;
  jest.useFakeTimers();
  for (const day = new Date(from); day <= new Date(to); day.setDate(day.getDate() + 1)) {
    jest.setSystemTime(day);
    const dispatch = (action: UnknownAction) => {
      state = auth.reducer(state, action);
      if (app.actions.logout.match(action)) days.push(day.toLocaleDateString('en-CA'));
    };
    const check = runSaga(
      { dispatch, getState: () => ({ ...EMPTY, ...pending, auth: state }) },
      checkAutoLogout,
      JSON.stringify(rule),
    );
    await jest.runAllTimersAsync();
    await check.toPromise();
  }
  jest.useRealTimers();
  return days;
}

test.each<[string, AutoLogoutRule, string, string[]]>([
  [
    'weekly, but not on the first scheduled day',
    { weekDay: 1, hour: 3 },
    '2026-01-31',
    ['2026-01-12', '2026-01-19', '2026-01-26'],
  ],
  ['yearly on a 31st, which some months lack', { day: 31, month: 0 }, '2026-12-31', ['2026-02-01']],
])(
  'the server can schedule an automatic sign-out, which happens once a week or once a year: %s',
  async (_name, rule, to, expected) => {
    expect(await signOutsBetween(rule, '2026-01-07T12:00:00', `${to}T12:00:00`)).toEqual(expected);
  },
);

test.each([
  ['an unsent message', { conversations: { ...EMPTY.conversations, unsentMessages: { a: { isSending: true } } } }, []],
  ['an unsent deletion of a message', { conversations: { ...EMPTY.conversations, deletions: { a: {} } } }, []],
  ['an unsaved note', { notes: { ...EMPTY.notes, written: { a: {} } } }, []],
  [
    'a message that the server rejected',
    { conversations: { ...EMPTY.conversations, unsentMessages: { a: { resend: true } } } },
    ['2026-01-12'],
  ],
])(
  'the automatic sign-out waits for pending changes, but not for changes that the server rejected: %s',
  async (_name, pending, expected) => {
    expect(
      await signOutsBetween({ weekDay: 1, hour: 3 }, '2026-01-07T12:00:00', '2026-01-13T12:00:00', pending),
    ).toEqual(expected);
  },
);
