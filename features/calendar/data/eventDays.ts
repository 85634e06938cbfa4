/**
 * Every rule of the calendar about days. They follow the clock of this device, and take a day as the calendar does: some
 * last 23 or 25 hours, and a few begin at one o'clock.
 */

/** A day, by its first moment in milliseconds since 1970. Months and rows of the grid are named by their first day. */
export type Day = number;

/** The day that lies so many months and days after the one of a moment. */
function step(moment: number, months: number, days: number): Day {
  const date = new Date(moment);
  return new Date(date.getFullYear(), date.getMonth() + months, date.getDate() + days).getTime();
}

export const dayOf = (moment: number): Day => step(moment, 0, 0);
export const dayAfter = (day: Day, count = 1): Day => step(day, 0, count);
export const lastMomentOf = (day: Day): number => dayAfter(day) - 1;
export const monthOf = (moment: number): Day => step(moment, 0, 1 - new Date(moment).getDate());
export const monthAfter = (month: Day, count = 1): Day => step(month, count, 0);

/** Weeks begin on Monday, column 0. */
export const columnOf = (day: Day): number => (new Date(day).getDay() + 6) % 7;

/** The first day of each row of a month: the 1st, then every Monday. */
export function rowsOf(month: Day): readonly Day[] {
  const rows = [month];
  const end = monthAfter(month);
  for (let row = dayAfter(month, 7 - columnOf(month)); row < end; row = dayAfter(row, 7)) rows.push(row);
  return rows;
}

/** The days of a row, up to Sunday or the end of the month. */
export function daysOfRow(row: Day): readonly Day[] {
  const end = monthAfter(monthOf(row));
  const days = Array.from({ length: 7 - columnOf(row) }, (_, count) => dayAfter(row, count));
  return days.filter((day) => day < end);
}

export type EventDates = { readonly eventDateStart?: string | null; readonly eventDateEnd?: string | null };

/** When an event runs: from its first to its last moment, and on which days. */
export type EventTime = {
  readonly start: number;
  readonly end: number;
  readonly firstDay: Day;
  readonly lastDay: Day;
  /** Its dates have no time of day. */
  readonly isWholeDays: boolean;
};

/** A date ends like this when no time of day belongs to it. Times that people choose carry milliseconds. */
export const hasNoTime = (date: string) => date.endsWith('T00:00:00Z');

/** A date without a time names a day, which is the same day on every clock. */
function namedDay(date: string): Day {
  const [year, month, day] = date.split(/[-T]/).map(Number);
  return new Date(year!, month! - 1, day).getTime();
}

/** Nothing for an event without a start: it is on no day. Without an end, or with one before the start, it ends as it starts. */
export function timeOf({ eventDateStart, eventDateEnd }: EventDates): EventTime | undefined {
  if (!eventDateStart) return undefined;
  const isWholeDays = hasNoTime(eventDateStart) && (!eventDateEnd || hasNoTime(eventDateEnd));
  const read = isWholeDays ? namedDay : Date.parse;
  const start = read(eventDateStart);
  if (Number.isNaN(start)) return undefined;

  const lastDate = eventDateEnd ? read(eventDateEnd) : start;
  const end = lastDate > start ? lastDate : start;
  const firstDay = dayOf(start);
  if (isWholeDays) return { start, end: lastMomentOf(end), firstDay, lastDay: dayOf(end), isWholeDays };
  // What ends at midnight belongs to the evening before.
  return { start, end, firstDay, lastDay: end > start ? dayOf(end - 1) : firstDay, isWholeDays };
}

/** Whether an event runs between two moments. */
export function isWithin(event: EventDates, after: number, before: number): boolean {
  const time = timeOf(event);
  return time !== undefined && time.end >= after && time.start <= before;
}

/** How a day is written that is the same on every clock. */
export function nameOf(day: Day): string {
  const date = new Date(day);
  const [month, dayOfMonth] = [date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0'));
  return `${date.getFullYear()}-${month}-${dayOfMonth}T00:00:00Z`;
}

/** The word for a day next to today, if it is one. */
export function nearDay(day: Day, today: Day): 'yesterday' | 'today' | 'tomorrow' | undefined {
  if (day === today) return 'today';
  if (day === dayAfter(today)) return 'tomorrow';
  return day === dayAfter(today, -1) ? 'yesterday' : undefined;
}
