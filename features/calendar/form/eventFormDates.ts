import { type Day, dayOf, type EventDates, nameOf, timeOf } from '../data/eventDays';

/** The form's start and end as timestamps. With `isAllDay` they are 00:00 and 23:59 of their days. */
export type Dates = { start: number; end: number; isAllDay: boolean };

const lastMinuteOf = (moment: number) => new Date(moment).setHours(23, 59, 0, 0);

/** An event without dates runs from 00:00 to 23:59 of the default day. The switch starts on only for one stored as whole days. */
export function readDates(dates: EventDates, defaultDay: Day): Dates {
  const time = timeOf(dates);
  if (!time) return { start: defaultDay, end: lastMinuteOf(defaultDay), isAllDay: false };
  return {
    start: time.start,
    end: time.isWholeDays ? lastMinuteOf(time.lastDay) : time.end,
    isAllDay: time.isWholeDays,
  };
}

/** Whole days go out as days, so that they are the same ones on every clock. */
export const writeDates = ({ start, end, isAllDay }: Dates) =>
  isAllDay
    ? { dateStart: nameOf(dayOf(start)), dateEnd: nameOf(dayOf(end)) }
    : { dateStart: new Date(start).toISOString(), dateEnd: new Date(end).toISOString() };

export const setAllDay = ({ start, end }: Dates, isAllDay: boolean): Dates =>
  isAllDay ? { start: dayOf(start), end: lastMinuteOf(end), isAllDay } : { start, end, isAllDay };

/** Moves the end along when it would lie before the new start. */
export function setStart({ end, isAllDay }: Dates, start: number): Dates {
  if (end >= start) return { start, end, isAllDay };
  return { start, end: isAllDay ? lastMinuteOf(start) : start, isAllDay };
}
