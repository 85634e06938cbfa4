import { customFormattedDate } from '@/src/core/dates';
import { mailLink } from '@/src/core/mailLink';
import { withCapital } from '@/src/core/objects';
import type { Translate } from '@/src/core/translate';
import { type Day, dayOf, type EventDates, hasNoTime, nearDay, timeOf } from './eventDays';

const write = (moment: number, formatKey: string, t: Translate) =>
  customFormattedDate(moment, t(formatKey), t('moment_locale'));

const dayWithWeekday = (moment: number, t: Translate): string =>
  withCapital(write(moment, 'moment_calendar_weekday_month_year', t));

/** Formats an event's start or end for the event screen. */
export const dateAndTime = (moment: number, hasTime: boolean, t: Translate): string =>
  hasTime ? withCapital(write(moment, 'moment_calendar_day_month_year_hour_minutes', t)) : dayWithWeekday(moment, t);

/** The heading above a day's events: "Yesterday", "Today", "Tomorrow" or the date. */
export function dayTitle(day: Day, today: Day, t: Translate): string {
  const near = nearDay(day, today);
  return near ? withCapital(t(near)) : dayWithWeekday(day, t);
}

/** Builds a mailto: URL for inviting somebody to an event by email. */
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
  // Use replacer functions: a replacement string would interpret `$&` and similar patterns in the title.
  const subject = t('invite_journalist_subject')
    .replace('${DATE}', () => date)
    .replace('${NAME_EVENT}', () => title);
  return mailLink(address, subject, t('invite_journalist_body'));
}

const join = (first: string, word: string, second: string) => (second ? `${first} ${word} ${second}` : first);

/** Returns one line for a one-day event, or two with `isSplit` (date, times). A longer event always has two. */
export function dateLines(event: EventDates, t: Translate, isSplit = false): readonly string[] {
  const time = timeOf(event);
  if (!time) return [];
  const [at, from, to] = ['at', 'from', 'to'].map((word) => t(word).toLowerCase()) as [string, string, string];
  const date = (moment: number) => write(moment, 'moment_calendar_day_month_year', t);
  const clock = (moment: number, text: string) =>
    time.isWholeDays || hasNoTime(text) ? '' : write(moment, 'moment_calendar_time', t);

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
