import { type Day, dayOf, type EventDates, isMidnightUtc, toDateOnly, timeOf } from '../data/eventDays';

/** The form's start and end as timestamps. With `isAllDay` they are 00:00 and 23:59 of their days. */
export type Dates = { start: number; end: number; isAllDay: boolean };

const lastMinuteOf = (moment: number) => new Date(moment).setHours(23, 59, 0, 0);

/** Reads the form's start and end from an event. By default an event starts on `defaultDay`, and ends at 23:59. */
export function readDates(dates: EventDates, defaultDay: Day): Dates {
  const time = timeOf(dates);
  if (!time) return { start: defaultDay, end: lastMinuteOf(defaultDay), isAllDay: false };
  const { start, lastDay, isWholeDays } = time;
  return { start, end: isWholeDays || !dates.eventDateEnd ? lastMinuteOf(lastDay) : time.end, isAllDay: isWholeDays };
}

/** Serialises the form's dates. All-day events have no time, so they keep their day in every time zone. */
export function writeDates({ start, end, isAllDay }: Dates) {
  if (isAllDay) return { dateStart: toDateOnly(dayOf(start)), dateEnd: toDateOnly(dayOf(end)) };
  // A time at exactly midnight UTC would count as a date without a time. One millisecond makes the difference.
  const write = (moment: number) => new Date(isMidnightUtc(moment) ? moment + 1 : moment).toISOString();
  return { dateStart: write(start), dateEnd: write(Math.max(start, end)) };
}

export const setAllDay = ({ start, end }: Dates, isAllDay: boolean): Dates =>
  isAllDay ? { start: dayOf(start), end: lastMinuteOf(end), isAllDay } : { start, end, isAllDay };

/** Sets the start, and moves the end forward if it would be before the new start. */
export function setStart({ end, isAllDay }: Dates, start: number): Dates {
  if (end >= start) return { start, end, isAllDay };
  return { start, end: isAllDay ? lastMinuteOf(start) : start, isAllDay };
}
