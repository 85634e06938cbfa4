import { action, createReducer } from '@/src/core/slice';
import type { CalendarEvent } from './calendarEvent';
import { addEvent, type EventDayEntry, setEvents } from './eventIndex';

type EventTypeEntry = {
  order: number;
  /** The parent event type, e.g. "learning" for the subtype "training". */
  parent?: string;
  /** Whether the days between an event's first and last day get a marker too. */
  hasIntermediateDots: boolean;
};
export type EventTypeCatalogue = {
  types: Readonly<Record<string, EventTypeEntry>>;
  filters: unknown;
  defaultSelectedTypes: Selection;
};
type Selection = Readonly<Record<string, boolean>>;
/** A date range, as two timestamps or two date strings in the same format. */
type Window = { dateStart: number | string; dateEnd: number | string };

/**
 * The event types, which of them the user has selected, and events by day. Unused: no screen reads this slice. The
 * calendar's events are in `objectCore.ts`, and `dayIndex.ts` finds the events of a day.
 */
export type EventsState = {
  events: Readonly<Record<string, CalendarEvent>>;
  eventsId: readonly string[];
  /** The events of each day, keyed by the timestamp of the start of the day. */
  eventByDate: Readonly<Record<string, readonly EventDayEntry[]>>;
  mock: Partial<EventTypeCatalogue>;
  selectedTypes: Selection;
  /** Covers all date ranges passed to `saveDefaultDates`: the earliest start and the latest end. */
  defaultDates: Partial<Window>;
};

export const initialState: EventsState = {
  events: {},
  eventsId: [],
  eventByDate: {},
  mock: {},
  selectedTypes: {},
  defaultDates: {},
};

export const actions = {
  /** Unused. */
  requestLoadEvents: action('request event', (dateStart: string, dateEnd: string) => ({ dateStart, dateEnd })),
  requestEventsSuccess: action<readonly CalendarEvent[]>('request event'),
  saveDefaultDates: action<Window>('save default dates'),
  requestLoadMock: action('request load mock'),
  loadMockSuccess: action('load mock success', (mock: EventTypeCatalogue) => ({ mock })),
  /** Unused. */
  selectTypeValue: action('select type value', (type: string, value: boolean) => ({ type, value })),
  /** Unused. */
  requestSearchResults: action('request search results', (search: string) => ({ search })),
  searchResultsSuccess: action<readonly CalendarEvent[]>('search results success'),
};

/** Selects or deselects an event type and its subtypes. A parent type is selected while all its subtypes are. */
function setTypeSelected(state: EventsState, type: string, value: boolean, isDown = true): EventsState {
  const types = state.mock.types ?? {};
  const kindsOf = (parent: string) => Object.keys(types).filter((key) => types[key]!.parent === parent);
  let changed: EventsState = { ...state, selectedTypes: { ...state.selectedTypes, [type]: value } };
  if (isDown) changed = kindsOf(type).reduce((rest, kind) => setTypeSelected(rest, kind, value), changed);
  const parent = types[type]?.parent;
  if (parent === undefined) return changed;
  const isParentSelected = kindsOf(parent).every((kind) => changed.selectedTypes[kind]);
  return isParentSelected === (changed.selectedTypes[parent] ?? false)
    ? changed
    : setTypeSelected(changed, parent, isParentSelected, false);
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.requestEventsSuccess, (state, events) => events.reduce(addEvent, state));
  on(actions.searchResultsSuccess, setEvents);
  on(actions.saveDefaultDates, (state, { dateStart, dateEnd }) => {
    const { dateStart: start = dateStart, dateEnd: end = dateEnd } = state.defaultDates;
    return {
      ...state,
      defaultDates: { dateStart: dateStart < start ? dateStart : start, dateEnd: dateEnd > end ? dateEnd : end },
    };
  });
  on(actions.loadMockSuccess, (state, { mock }) => ({ ...state, mock, selectedTypes: mock.defaultSelectedTypes }));
  on(actions.selectTypeValue, (state, { type, value }) => setTypeSelected(state, type, value));
});

type Root = { events: EventsState };

export const selectors = {
  events: (state: Root) => state.events.events,
  eventsId: (state: Root) => state.events.eventsId,
  eventByDate: (state: Root) => state.events.eventByDate,
  defaultRequestDates: (state: Root) => state.events.defaultDates,
  typeProprety: (state: Root) => state.events.mock.types,
  filters: (state: Root) => state.events.mock.filters,
  selectedTypes: (state: Root) => state.events.selectedTypes,
  typeStatus: (state: Root, type: string) => state.events.selectedTypes[type] === true,
};
