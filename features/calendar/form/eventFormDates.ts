import { type Day, dayOf, type EventDates, nameOf, timeOf } from '../data/eventDays';

/** What the form shows: moments on the clock of this device. Of whole days only the day counts. */
export type Dates = { start: number; end: number; isAllDay: boolean };

/** When a day's event begins and ends as long as nobody has said so. */
const [MORNING, EVENING] = [9, 17];

const at = (day: number, hour: number) => new Date(day).setHours(hour, 0, 0, 0);

/** A new event takes the whole day. */
export function readDates(dates: EventDates, defaultDay: Day): Dates {
  const time = timeOf(dates);
  if (!time) return { start: defaultDay, end: defaultDay, isAllDay: true };
  return { start: time.start, end: time.isWholeDays ? time.lastDay : time.end, isAllDay: time.isWholeDays };
}

/** Whole days go out as days, so that they are the same ones on every clock. */
export const writeDates = ({ start, end, isAllDay }: Dates) =>
  isAllDay
    ? { dateStart: nameOf(dayOf(start)), dateEnd: nameOf(dayOf(end)) }
    : { dateStart: new Date(start).toISOString(), dateEnd: new Date(end).toISOString() };

export const setAllDay = ({ start, end }: Dates, isAllDay: boolean): Dates =>
  isAllDay ? { start: dayOf(start), end: dayOf(end), isAllDay } : { start: at(start, MORNING), end: at(end, EVENING), isAllDay };

/** An event never ends before it begins. */
export const setStart = (dates: Dates, start: number): Dates => ({ ...dates, start, end: Math.max(dates.end, start) });
