/** Groups the events of the unused slice `events` by day. For the calendar's days, see `dayIndex.ts`. */
import { without } from '@/src/core/objects';
import type { CalendarEvent } from './calendarEvent';
import { type Day, dayAfter, dayOf } from './eventDays';
import type { EventsState } from './events';

/** An event's dot in the calendar: "accent" on the event's first and last day, "fade" or "none" on the days between. */
export type EventDayEntry = { ocId: string; color: 'accent' | 'fade' | 'none' };
type Entries = readonly EventDayEntry[];

/** An event's days. Known flaw: all-day events are stored as midnight UTC, which is the day before in America. */
function daysOf({ eventDateStart, eventDateEnd }: CalendarEvent): readonly Day[] {
  if (!eventDateStart) return [];
  const [first, last] = [eventDateStart, eventDateEnd ?? eventDateStart].map((date) => dayOf(Date.parse(date))) as [
    Day,
    Day,
  ];
  const days = [first];
  for (let day = dayAfter(first); day <= last; day = dayAfter(day)) days.push(day);
  return days;
}

const withoutEvent = (eventByDate: EventsState['eventByDate'], ocId: string, keptDays: readonly Day[] = []) =>
  Object.fromEntries(
    Object.entries(eventByDate).flatMap(([day, entries]) => {
      const others = keptDays.includes(Number(day)) ? entries : entries.filter((entry) => entry.ocId !== ocId);
      return others.length > 0 ? [[day, others] as const] : [];
    }),
  );

/** Inserts an event into one day's list, which is sorted by event type. Unknown types go last. */
function insert(entries: Entries, entry: EventDayEntry, orderOf: (ocId: string) => number): Entries {
  if (entries.some(({ ocId }) => ocId === entry.ocId)) return entries;
  const place = entries.findIndex(({ ocId }) => orderOf(ocId) > orderOf(entry.ocId));
  return place < 0 ? [...entries, entry] : entries.toSpliced(place, 0, entry);
}

/** Adds an event to each of its days in `eventByDate`, and removes it from days on which it no longer falls. */
export function addEvent(state: EventsState, event: CalendarEvent): EventsState {
  const { ocId, type = '' } = event;
  const days = daysOf(event);
  if (days.length === 0) return state;
  const events = { ...state.events, [ocId]: event };
  const orderOf = (id: string) => state.mock.types?.[events[id]?.type ?? '']?.order ?? Infinity;
  const between = state.mock.types?.[type]?.hasIntermediateDots ? 'fade' : 'none';
  const eventByDate: Record<string, Entries> = withoutEvent(state.eventByDate, ocId, days);
  for (const [place, day] of days.entries()) {
    const color = place === 0 || place === days.length - 1 ? 'accent' : between;
    eventByDate[day] = insert(eventByDate[day] ?? [], { ocId, color }, orderOf);
  }
  return { ...state, events, eventByDate, eventsId: [...new Set([...state.eventsId, ocId])] };
}

/** Replaces all stored events with `found`, in the given order, and rebuilds the lists of events per day. */
export function setEvents(state: EventsState, found: readonly CalendarEvent[]): EventsState {
  const eventsId = found.map(({ ocId }) => ocId);
  const gone = state.eventsId.filter((ocId) => !eventsId.includes(ocId));
  const left = gone.reduce(
    (rest, ocId) => ({
      ...rest,
      events: without(rest.events, ocId),
      eventByDate: withoutEvent(rest.eventByDate, ocId),
    }),
    state,
  );
  return { ...found.reduce(addEvent, left), eventsId };
}
