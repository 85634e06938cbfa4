import { without } from '@/src/core/objects';
import type { CalendarEvent } from './calendarEvent';
import { type Day, dayAfter, dayOf } from './eventDays';
import type { EventsState } from './events';

/** An event on one day: "accent" where it begins or ends, "fade" in between for types that are marked there too. */
export type EventDayEntry = { ocId: string; color: 'accent' | 'fade' | 'none' };
type Entries = readonly EventDayEntry[];

/** By the moments themselves, whatever they say of the time of day. */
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

/** Types of a smaller order stand first, events of one order as they came. Types that the catalogue does not know are last. */
function insert(entries: Entries, entry: EventDayEntry, orderOf: (ocId: string) => number): Entries {
  if (entries.some(({ ocId }) => ocId === entry.ocId)) return entries;
  const place = entries.findIndex(({ ocId }) => orderOf(ocId) > orderOf(entry.ocId));
  return place < 0 ? [...entries, entry] : entries.toSpliced(place, 0, entry);
}

/** Puts an event on its days, and takes it off those on which it no longer is. One without a start stands on none. */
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

/** Makes the index hold these events and no others, in this order. */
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
