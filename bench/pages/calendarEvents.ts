/** Calendar events for benchmarks: the demo events, and any number of generated ones. */
import { dayAfter, dayOf } from '@/features/calendar/data/eventDays';
import type { CalendarEvent } from '@/features/calendar/data/calendarEvent';
import types from '@/backend/content/world/event-types.json';
import moreEvents from '@/backend/content/world/events-2.json';
import someEvents from '@/backend/content/world/events.json';

type Text = { en: string; fr: string };
type Written = {
  key: string;
  type: string;
  title: Text;
  tags: string[];
  startDay: number;
  endDay?: number;
  startTime?: string;
  endTime?: string;
};

const two = (number: number) => String(number).padStart(2, '0');
const typesByName = Object.fromEntries(types.map((type) => [type.type, type]));

/** The ISO date of an event. All-day events have no `time`, and are dated midnight UTC. */
function dateText(today: number, day: number, time: string | undefined) {
  const date = new Date(dayAfter(today, day));
  const name = `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
  return time ? new Date(`${name}T${time}`).toISOString() : `${name}T00:00:00Z`;
}

const toRecord = (event: Written, today: number, language: 'en' | 'fr'): CalendarEvent => ({
  ocId: event.key,
  notion: 'Event',
  owner: null,
  type: event.type,
  title: event.title[language],
  typeData: { color: typesByName[event.type]!.color, order: typesByName[event.type]!.order },
  data: { univers: event.tags.map((title) => ({ title })) },
  eventDateStart: dateText(today, event.startDay, event.startTime),
  eventDateEnd: event.endDay === undefined ? null : dateText(today, event.endDay, event.endTime),
});

const written = [...someEvents, ...moreEvents] as Written[];

export const worldEvents = (language: 'en' | 'fr' = 'en') =>
  written.map((event) => toRecord(event, dayOf(Date.now()), language));

/** Generates deterministic events, spread over two years. Every tenth event spans several days. */
export function manyEvents(count: number): CalendarEvent[] {
  const today = dayOf(Date.now());
  return Array.from({ length: count }, (_, number) => {
    const model = written[(number * 7) % written.length]!;
    const startDay = ((number * 389) % 730) - 365;
    const hour = 7 + (number % 11);
    const days = number % 10 === 0 ? 1 + (number % 4) : 0;
    const event = {
      ...model,
      key: `made-${number}`,
      startDay,
      endDay: startDay + days,
      startTime: `${two(hour)}:00`,
      endTime: `${two(hour + 1)}:30`,
    };
    return toRecord(event, today, 'en');
  });
}
