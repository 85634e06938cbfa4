/** Day arithmetic in the device's time zone. Never add 24 hours to get the next day: some days last 23 or 25 hours. */

/** A day, as the timestamp of its local midnight. A month is represented by its first day, and so is a week. */
export type Day = number;

/** The start of the day that is `months` months and `days` days after the given timestamp. */
function step(moment: number, months: number, days: number): Day {
  const date = new Date(moment);
  return new Date(date.getFullYear(), date.getMonth() + months, date.getDate() + days).getTime();
}

export const dayOf = (moment: number): Day => step(moment, 0, 0);
export const dayAfter = (day: Day, count = 1): Day => step(day, 0, count);
export const lastMomentOf = (day: Day): number => dayAfter(day) - 1;
export const monthOf = (moment: number): Day => step(moment, 0, 1 - new Date(moment).getDate());
export const monthAfter = (month: Day, count = 1): Day => step(month, count, 0);

/** A day's column in the grid. Weeks start on Monday, which is column 0. */
export const columnOf = (day: Day): number => (new Date(day).getDay() + 6) % 7;

/** The first day of each row of a month: the 1st, then every Monday. */
export function rowsOf(month: Day): readonly Day[] {
  const rows = [month];
  const end = monthAfter(month);
  for (let row = dayAfter(month, 7 - columnOf(month)); row < end; row = dayAfter(row, 7)) rows.push(row);
  return rows;
}

/** The days of a week row, from the given first day up to Sunday or the end of the month. */
export function daysOfRow(row: Day): readonly Day[] {
  const end = monthAfter(monthOf(row));
  const days = Array.from({ length: 7 - columnOf(row) }, (_, count) => dayAfter(row, count));
  return days.filter((day) => day < end);
}

/** Identifies the device's time zone by its UTC offsets over a whole year: Paris and Lagos agree in January. */
export function readZone(): string {
  const year = new Date().getFullYear();
  return Array.from({ length: 53 }, (_, week) => new Date(year, 0, 1 + 7 * week).getTimezoneOffset()).join();
}

export type EventDates = { readonly eventDateStart?: string | null; readonly eventDateEnd?: string | null };

/** An event's start and end timestamps, and its first and last day. */
export type EventTime = {
  readonly start: number;
  readonly end: number;
  readonly firstDay: Day;
  readonly lastDay: Day;
  /** True for an all-day event, whose dates have no time of day. */
  readonly isWholeDays: boolean;
};

const DAY_MS = 86_400_000;
/** An event whose dates are all exactly midnight UTC takes all day, however the server formats them. */
export const isMidnightUtc = (moment: number) => moment % DAY_MS === 0;

/** "…T00:00:00Z" is a date without a time, even if the event's other date has one. */
export const hasNoTime = (date: string) => date.endsWith('T00:00:00Z');

/** Returns local midnight of the date in UTC, so that it is the same calendar day in every time zone. */
export function parseDateOnly(text: string): Day {
  const date = new Date(text);
  return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate()).getTime();
}

/** Parses a time, and drops the millisecond that tells a time at midnight UTC from a date without a time. */
const parseTime = (date: string) => Math.floor(Date.parse(date) / 1000) * 1000;

/** Returns undefined without a valid start. An end that is missing or too early is set to the start. */
export function timeOf({ eventDateStart, eventDateEnd }: EventDates): EventTime | undefined {
  if (!eventDateStart) return undefined;
  const isWholeDays = [eventDateStart, eventDateEnd ?? eventDateStart].every((date) => isMidnightUtc(Date.parse(date)));
  const read = isWholeDays ? parseDateOnly : parseTime;
  const start = read(eventDateStart);
  if (Number.isNaN(start)) return undefined;

  const lastDate = eventDateEnd ? read(eventDateEnd) : start;
  const end = lastDate > start ? lastDate : start;
  const firstDay = dayOf(start);
  if (isWholeDays) return { start, end: lastMomentOf(end), firstDay, lastDay: dayOf(end), isWholeDays };
  // An event that ends at midnight does not extend into the next day.
  return { start, end, firstDay, lastDay: end > start ? dayOf(end - 1) : firstDay, isWholeDays };
}

/**
 * Whether an event overlaps the range between two timestamps, both by its days here and by its dates in UTC. Servers
 * may go by either, which differ for all-day events.
 */
export function isWithin(event: EventDates, after: number, before: number): boolean {
  const time = timeOf(event);
  if (!time) return false;
  const start = Date.parse(event.eventDateStart!);
  const end = event.eventDateEnd ? Date.parse(event.eventDateEnd) : start;
  return Math.min(time.end, end) >= after && Math.max(time.start, start) <= before;
}

/** The start of a query for events from `day` on. West of Greenwich, a day's all-day events are before its midnight. */
export function periodStart(day: Day): string {
  const date = new Date(day);
  return new Date(Math.min(day, Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()))).toISOString();
}

/** The moment of an event that is nearest to now: now itself while the event runs. */
export function nearestMomentOf(event: EventDates): number | undefined {
  const time = timeOf(event);
  return time && Math.min(Math.max(Date.now(), time.start), time.end);
}

/** Formats a day as a date-only string, which means the same day in every time zone. */
export function toDateOnly(day: Day): string {
  const date = new Date(day);
  const [month, dayOfMonth] = [date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0'));
  return `${date.getFullYear()}-${month}-${dayOfMonth}T00:00:00Z`;
}

/** Returns the translation key "yesterday", "today" or "tomorrow" if `day` is one of these, otherwise undefined. */
export function nearDay(day: Day, today: Day): 'yesterday' | 'today' | 'tomorrow' | undefined {
  if (day === today) return 'today';
  if (day === dayAfter(today)) return 'tomorrow';
  return day === dayAfter(today, -1) ? 'yesterday' : undefined;
}
