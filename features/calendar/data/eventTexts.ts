import { customFormattedDate } from '@/src/core/dates';
import { mailLink } from '@/src/core/mailLink';
import { withCapital } from '@/src/core/objects';
import type { Translate } from '@/src/core/translate';
import { type Day, dayOf, type EventDates, hasNoTime, nearDay, timeOf } from './eventDays';

const write = (moment: number, formatKey: string, t: Translate) =>
  customFormattedDate(moment, t(formatKey), t('moment_locale'));

const dayWithWeekday = (moment: number, t: Translate): string =>
  withCapital(write(moment, 'moment_calendar_weekday_month_year', t));

/** When an event begins or ends, on its page. */
export const dateAndTime = (moment: number, hasTime: boolean, t: Translate): string =>
  hasTime ? withCapital(write(moment, 'moment_calendar_day_month_year_hour_minutes', t)) : dayWithWeekday(moment, t);

/** What stands over a day's events: today, or the day with its date. */
export function dayTitle(day: Day, today: Day, t: Translate): string {
  const near = nearDay(day, today);
  return near ? withCapital(t(near)) : dayWithWeekday(day, t);
}

/** The link under which somebody without the app is invited by mail. */
export function invitationMail(
  address: string,
  { title, start, end }: { title: string; start: number; end: number },
  t: Translate,
): string {
  const [first, last] = [start, end].map((moment) => write(moment, 'moment_calendar_else_format_date', t)) as [
    string,
    string,
  ];
  const date = first === last ? `${t('on')} ${last}` : `${t('from')} ${first} ${t('to').toLowerCase()} ${last}`;
  // By functions: a title may hold signs that a replacing text would not keep.
  const subject = t('invite_journalist_subject')
    .replace('${DATE}', () => date)
    .replace('${NAME_EVENT}', () => title);
  return mailLink(address, subject, t('invite_journalist_body'));
}

const join = (first: string, word: string, second: string) => (second ? `${first} ${word} ${second}` : first);

/** An event's dates: one line for one day, two for several. `isSplit` puts a single day's times on a second line. */
export function dateLines(event: EventDates, t: Translate, isSplit = false): readonly string[] {
  const time = timeOf(event);
  if (!time) return [];
  const [at, from, to] = ['at', 'from', 'to'].map((word) => t(word).toLowerCase()) as [string, string, string];
  const date = (moment: number) => write(moment, 'moment_calendar_day_month_year', t);
  const clock = (moment: number, text: string) => (hasNoTime(text) ? '' : write(moment, 'moment_calendar_time', t));

  const startText = event.eventDateStart!;
  const endText = event.eventDateEnd ?? startText;
  const [start, end] = [clock(time.start, startText), clock(time.end, endText)];
  if (dayOf(time.start) !== dayOf(time.end))
    return [join(date(time.start), from, start), join(date(time.end), to, end)];
  const sameDay = (word: string, times: string) =>
    isSplit && times ? [date(time.start), times] : [join(date(time.start), word, times)];
  if (time.start === time.end) return sameDay(at, start);
  return start ? sameDay(from, join(start, to, end)) : sameDay(to, end);
}
