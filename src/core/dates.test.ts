import { calendar, customFormattedDate, shouldShowDate } from './dates';
import { type Dictionary, translate } from './translate';

const english: Dictionary = {
  today: 'today',
  moment_locale: 'en',
  moment_calendar_now: 'now',
  moment_calendar_last_hour: '{diffInMinutes} min',
  moment_calendar_one_hour: '1 h',
  moment_calendar_less_than_one_day: '{diffInHours} h',
  moment_calendar_one_day: 'yesterday',
  moment_calendar_less_than_one_month: '{diffInDays} d',
  moment_calendar_one_month: '1 month',
  moment_calendar_else_format_date: 'MMM D, YYYY',
  moment_calendar_else_format_datetime: 'MMM D, YYYY HH:mm',
  moment_calendar_day_month_year: 'DD MMM YYYY',
};
const t = (key: string, params = {}) => translate(english, key, params);
const french = (key: string, params = {}) => translate({ ...english, moment_locale: 'fr' }, key, params);

const NOW = new Date(2026, 2, 1, 12, 0, 0).getTime();
const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

beforeAll(() => void jest.useFakeTimers({ now: NOW }));
afterAll(() => void jest.useRealTimers());

test.each([
  [-MINUTE, 'now'],
  [30 * SECOND, 'now'],
  [MINUTE, '1 min'],
  [HOUR - SECOND, '59 min'],
  [HOUR, '1 h'],
  [2 * HOUR - MINUTE, '1 h'],
  [12 * HOUR, '12 h'],
  [13 * HOUR, 'yesterday'],
  [36 * HOUR, 'yesterday'],
  [37 * HOUR, '2 d'],
  [28 * DAY, '1 month'],
  [90 * DAY, 'Dec 1, 2025'],
])('formats a date as relative time: %i ms ago is "%s"', (elapsed, text) => {
  expect(calendar(NOW - elapsed, t)).toBe(text);
});

test.each([
  [HOUR, 'today'],
  [13 * HOUR, 'yesterday'],
  [2 * DAY, 'Friday'],
  [6 * DAY, 'Monday'],
  [20 * DAY, '09 Feb'],
  [400 * DAY, '25 Jan, 2025'],
])('formats a date as a day relative to today, without the time: %i ms ago is "%s"', (elapsed, text) => {
  expect(calendar(NOW - elapsed, t, 'date', true)).toBe(text);
});

test('formats each date in the requested locale, regardless of the previous call', () => {
  expect(calendar(NOW - 2 * DAY, french, 'date', true)).toBe('vendredi');
  expect(calendar(NOW - 2 * DAY, t, 'date', true)).toBe('Friday');
  expect(customFormattedDate('2026-02-09', 'L', 'fr')).toBe('09/02/2026');
  expect(customFormattedDate('2026-02-09', 'L', 'en')).toBe('02/09/2026');
  expect(customFormattedDate('2026-02-09', 'L', 'en_GB')).toBe('09/02/2026');
});

test('French uses "1er" for the first of the month and changes nothing else in the date', () => {
  expect(customFormattedDate('2026-05-01T11:01', 'dddd D MMMM YYYY, HH:mm', 'fr')).toBe('vendredi 1er mai 2026, 11:01');
  expect(customFormattedDate('2026-05-11', 'll', 'fr')).toBe('11 mai 2026');
  expect(customFormattedDate('2026-05-01', 'L', 'fr')).toBe('01/05/2026');
});

test('formats a missing or invalid date as an empty string', () => {
  for (const value of [null, undefined, '', 0, 'soon'])
    expect([calendar(value, t), calendar(value, t, 'date', true)]).toEqual(['', '']);
});

test('two chat messages get a date separator between them if local midnight has passed', () => {
  expect(shouldShowDate(NOW, NOW - 11 * HOUR)).toBe(false);
  expect(shouldShowDate(NOW, NOW - 13 * HOUR)).toBe(true);
  expect(shouldShowDate(NOW, null)).toBe(true);
});
