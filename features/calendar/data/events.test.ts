import type { CalendarEvent } from './calendarEvent';
import { actions, initialState, reducer, selectors } from './events';
import * as objectCore from './objectCore';

const types = {
  learning: { order: 3, hasIntermediateDots: true },
  training: { order: 2, parent: 'learning', hasIntermediateDots: true },
  webinar: { order: 1, parent: 'learning', hasIntermediateDots: false },
};
const catalogue = reducer(
  initialState,
  actions.loadMockSuccess({ types, filters: [], defaultSelectedTypes: { training: true } }),
);
const at = (day: number) => new Date(2026, 2, day, 12).toISOString();
const event = (ocId: string, type: string, first: number, last = first) =>
  ({ ocId, type, eventDateStart: at(first), eventDateEnd: at(last) }) as unknown as CalendarEvent;
const shown = (state: typeof initialState) =>
  Object.fromEntries(
    Object.entries(state.eventByDate).map(([day, entries]) => [
      new Date(Number(day)).getDate(),
      entries.map(({ ocId, color }) => `${ocId} ${color}`),
    ]),
  );

test("sorts each day's events by event type, and removes events that a new search did not find", () => {
  const full = reducer(
    catalogue,
    actions.requestEventsSuccess([
      event('a', 'training', 1, 3),
      event('b', 'training', 3),
      event('c', 'webinar', 2, 4),
    ]),
  );
  expect(shown(full)).toEqual({
    1: ['a accent'],
    2: ['c accent', 'a fade'],
    3: ['c none', 'a accent', 'b accent'],
    4: ['c accent'],
  });

  // The search results lack event "b" and have a new date for event "a".
  const found = reducer(full, actions.searchResultsSuccess([event('c', 'webinar', 2, 4), event('a', 'training', 4)]));
  expect(shown(found)).toEqual({ 2: ['c accent'], 3: ['c none'], 4: ['c accent', 'a accent'] });
  // Event "d" has no date, so it is ignored.
  expect(reducer(found, actions.requestEventsSuccess([{ ocId: 'd' } as CalendarEvent]))).toEqual(found);
});

test('in the event filter, a parent type is selected if all its subtypes are selected', () => {
  const status = (state: typeof initialState) =>
    Object.keys(types).map((type) => selectors.typeStatus({ events: state }, type));
  const all = reducer(catalogue, actions.selectTypeValue('webinar', true));
  const none = reducer(all, actions.selectTypeValue('learning', false));
  const one = reducer(all, actions.selectTypeValue('training', false));
  expect([catalogue, all, none, one].map(status)).toEqual([
    [false, true, false],
    [true, true, true],
    [false, false, false],
    [false, false, true],
  ]);
});

test('an event is stored with its locations, and removing one location from the event keeps the other locations', () => {
  const place = (ocId: string) => ({
    ocId,
    notion: 'Location',
    children: { __typename: 'x', Event: [{ ocId: `${ocId}-event`, notion: 'Event' }] },
  });
  const parent = { ocId: 1, notion: 'Event', typeData: '{', children: { Location: [place('p'), place('q')] } };
  const listed = objectCore.reducer(objectCore.initialState, objectCore.actions.createFilterSuccess('Event', 'list'));
  const held = objectCore.reducer(listed, objectCore.actions.addObjects('list', [parent]));
  expect(Object.keys(held.fullById).sort()).toEqual(['1', 'p', 'p-event', 'q', 'q-event']);
  expect(held.fullById['1']!.typeData).toBeNull();

  const left = objectCore.reducer(held, objectCore.actions.removeObjects('Event', 'Location', '1', ['p'], 'children'));
  expect(left.byFilter.list).toMatchObject({
    ids: ['1'],
    childrenIds: { Location: { 1: ['q'] }, Event: { p: ['p-event'], q: ['q-event'] } },
  });
});
