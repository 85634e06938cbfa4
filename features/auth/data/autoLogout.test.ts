import { type AutoLogoutRule, logoutTarget } from './autoLogout';

const local = (text: string) => new Date(text).getTime();

test.each<[string, AutoLogoutRule, string, string]>([
  ['a weekly rule, in this week', { weekDay: 1, hour: 3 }, '2026-03-18T12:00:00.500', '2026-03-16T03:00:00'],
  ['Sunday begins the week', { weekDay: 0, hour: 3, minutes: 30 }, '2026-03-18T12:00:00', '2026-03-15T03:30:00'],
  ['a date, in this year', { day: 10, month: 5, hour: 4 }, '2026-03-15T12:00:00', '2026-06-10T04:00:00'],
  ['without a day, the last of the month before, in the rule’s month', { month: 5 }, '2026-03-15T12:00:00', '2026-06-28T00:00:00'],
])('the moment of a scheduled logout: %s', (_name, rule, now, expected) => {
  expect(logoutTarget(rule, local(now))).toBe(local(expected));
});
