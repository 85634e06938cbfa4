import dayjs, { type Dayjs } from 'dayjs';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import 'dayjs/locale/de';
import 'dayjs/locale/en-au';
import 'dayjs/locale/en-ca';
import 'dayjs/locale/en-gb';
import 'dayjs/locale/es';
import 'dayjs/locale/fr';
import 'dayjs/locale/fr-ca';
import 'dayjs/locale/it';
import 'dayjs/locale/ja';
import 'dayjs/locale/ko';
import 'dayjs/locale/nl';
import 'dayjs/locale/pl';
import 'dayjs/locale/pt';
import 'dayjs/locale/ru';
import 'dayjs/locale/tr';
import 'dayjs/locale/zh';
import { isMarkedKey, type Translate } from './translate';

dayjs.extend(localizedFormat);

/** A date string from the back end, or a timestamp in milliseconds. Null, undefined, "" and 0 mean no date. */
export type DateValue = string | number | null | undefined;
export type DateFormat = 'date' | 'datetime';

export const now = () => Date.now();

const read = (date: DateValue): Dayjs | undefined => {
  const moment = date ? dayjs(date) : undefined;
  return moment?.isValid() ? moment : undefined;
};

/** Parses a date for display in a locale. The server writes locales as "en-gb" or "en_GB". */
const readIn = (date: DateValue, locale: string) => read(date)?.locale(locale.replace('_', '-'));

/** Formats a date in its locale. French uses an ordinal only for the first of the month: "1er mai", "2 mai". */
function write(date: Dayjs, format: string): string {
  if (isMarkedKey(format)) return format;
  const text = date.format(format);
  return date.locale().startsWith('fr') && date.date() === 1 ? text.replace(/\b1(?=\s\p{L})/u, '1er') : text;
}

/** Reads a date format from the translations, falling back to the locale's short date format. */
function formatOf(t: Translate, key: string): string {
  const format = t(key);
  return format === key || format === '' ? 'L' : format;
}

/** Formats only the day: today, yesterday, a weekday, or a date. */
function calendarDayOnly(date: Dayjs, t: Translate): string {
  const today = dayjs();
  if (date.isSame(today, 'day')) return t('today');
  if (date.isSame(today.subtract(1, 'day'), 'day')) return t('moment_calendar_one_day');
  if (today.diff(date, 'day') <= 6) return date.format('dddd');
  const format = formatOf(t, 'moment_calendar_day_month_year');
  if (today.diff(date, 'year') < 1) return write(date, format.replace(/,?\s*YYYY|\//g, ' ').trim());
  return write(date, format.replace(/,?\s+YYYY/g, ', YYYY').trim());
}

/** Formats a date as relative time, e.g. "5 min", or in `formatType` after 2 months. Returns "" for a missing date. */
export function calendar(date: DateValue, t: Translate, formatType: DateFormat = 'date', dayOnly = false): string {
  const moment = readIn(date, t('moment_locale'));
  if (!moment) return '';
  if (dayOnly) return calendarDayOnly(moment, t);

  const present = dayjs();
  const diffInMinutes = present.diff(moment, 'minute');
  const diffInHours = present.diff(moment, 'hour');
  /** Counts calendar days, so that last night is "yesterday", as in a chat room's date separators. */
  const diffInDays = present.startOf('day').diff(moment.startOf('day'), 'day');
  const months = present.diff(moment, 'month');
  if (diffInMinutes < 1) return t('moment_calendar_now');
  if (diffInHours < 1) return t('moment_calendar_last_hour', { diffInMinutes });
  if (diffInDays === 1) return t('moment_calendar_one_day');
  if (diffInHours === 1) return t('moment_calendar_one_hour');
  if (diffInDays < 1) return t('moment_calendar_less_than_one_day', { diffInHours });
  if (months < 1) return t('moment_calendar_less_than_one_month', { diffInDays });
  if (months === 1) return t('moment_calendar_one_month');
  return write(moment, formatOf(t, `moment_calendar_else_format_${formatType}`));
}

/** Formats a date with a Day.js format string. Get the locale from `useDateLocale`. */
export function customFormattedDate(date: DateValue, format: string, locale: string): string {
  const moment = readIn(date, locale);
  return moment ? write(moment, format) : '';
}

/** Whether a message needs a date separator: the two dates fall on different days, or one is missing. */
export function shouldShowDate(date: DateValue, dateBefore: DateValue): boolean {
  const [day, dayBefore] = [read(date), read(dateBefore)];
  return !day || !dayBefore || !day.isSame(dayBefore, 'day');
}

/** Formats a duration as minutes and seconds, e.g. "01:05". */
export function minutesAndSeconds(milliseconds: number): string {
  const seconds = Math.floor(milliseconds / 1000);
  return [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':');
}
