import { action, createReducer } from '@/src/core/slice';
import type { CalendarEvent } from './calendarEvent';
import { addEvent, type EventDayEntry, setEvents } from './eventIndex';

type EventTypeEntry = {
  color?: string;
  order: number;
  /** The type that it is a kind of. */
  parent?: string;
  /** Marks the days between the first and the last one too. */
  hasIntermediateDots: boolean;
};
export type EventTypeCatalogue = {
  types: Readonly<Record<string, EventTypeEntry>>;
  filters: unknown;
};

/** The types of events, and events by day. */
export type EventsState = {
  events: Readonly<Record<string, CalendarEvent>>;
  eventsId: readonly string[];
  /** By the first moment of a day in milliseconds. */
  eventByDate: Readonly<Record<string, readonly EventDayEntry[]>>;
  mock: Partial<EventTypeCatalogue>;
};

export const initialState: EventsState = { events: {}, eventsId: [], eventByDate: {}, mock: {} };

export const actions = {
  requestLoadEvents: action('request event', (dateStart: string, dateEnd: string) => ({ dateStart, dateEnd })),
  requestEventsSuccess: action<readonly CalendarEvent[]>('request event'),
  requestLoadMock: action('request load mock'),
  loadMockSuccess: action('load mock success', (mock: EventTypeCatalogue) => ({ mock })),
  requestSearchResults: action('request search results', (search: string) => ({ search })),
  searchResultsSuccess: action<readonly CalendarEvent[]>('search results success'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.requestEventsSuccess, (state, events) => events.reduce(addEvent, state));
  on(actions.searchResultsSuccess, setEvents);
  on(actions.loadMockSuccess, (state, { mock }) => ({ ...state, mock }));
});

type Root = { events: EventsState };

export const selectors = {
  events: (state: Root) => state.events.events,
  eventsId: (state: Root) => state.events.eventsId,
  eventByDate: (state: Root) => state.events.eventByDate,
  typeProprety: (state: Root) => state.events.mock.types,
  filters: (state: Root) => state.events.mock.filters,
};
