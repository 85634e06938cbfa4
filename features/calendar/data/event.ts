import { action, createReducer } from '@/src/core/slice';
import { type CalendarEvent, colorOf } from './calendarEvent';

/** An event as shown on the event screen. */
export type EventDetail = {
  ocId: string;
  type?: string;
  title: string;
  color: string;
  eventDateStart?: string | null;
  eventDateEnd?: string | null;
  /** An empty string if the event has no description. */
  eventDescription: string;
  imageCover?: string | null;
  owner: { userId: string } | null;
};

/** The event shown on the event screen. Cleared when that screen unmounts. */
export type EventState = {
  /** `{ error: true }` if the event does not exist or is not visible to this user. */
  content: EventDetail | { error: true } | null;
};

export const initialState: EventState = { content: null };

export const actions = {
  requestLoadEvent: action('request load event', (ocId: string) => ({ ocId })),
  loadEventSuccess: action('load event success', (content: EventDetail) => ({ content })),
  loadEventFailed: action('load event fail'),
  clearEvent: action('clear event'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadEventSuccess, (_state, { content }) => ({ content }));
  on(actions.loadEventFailed, () => ({ content: { error: true } }));
  on(actions.clearEvent, () => initialState);
});

type Root = { event: EventState };

export const selectors = { content: (state: Root) => state.event.content };

export const toDetail = ({
  ocId,
  type,
  title = '',
  eventDateStart,
  eventDateEnd,
  owner,
  typeData,
  data,
}: CalendarEvent): EventDetail => ({
  ocId,
  type,
  title,
  color: colorOf({ typeData }),
  eventDateStart,
  eventDateEnd,
  eventDescription: data.eventDescription ?? '',
  imageCover: data.imageCover,
  owner: owner === null ? null : { userId: owner },
});
