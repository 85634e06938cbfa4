import type { UnknownAction } from 'redux';
import { actions, initialState, reducer, selectors } from './objectCore';
import { OcMutationActionCreator, OCReselectCreator, OCSelectorCreator } from './objectCoreCreators';

const after = (...list: UnknownAction[]) => ({ objectCore: list.reduce(reducer, initialState) });
const event = (ocId: string) => ({ ocId, notion: 'Event' });

test("changing a filter's description in `mock` does not change the server's version in `originalMock`", () => {
  const loaded = [{ template: 'One' }, { template: 'Two' }];
  const state = after(
    actions.loadMockSuccess('Event', 'filter', loaded),
    actions.updateMockPart('Event', 'filter', [1, 'data', 'clusterId'], '4'),
  );
  expect(selectors.mock(state, 'Event', 'filter')).toEqual([
    { template: 'One' },
    { template: 'Two', data: { clusterId: '4' } },
  ]);
  expect(selectors.originalMock(state, 'Event', 'filter')).toEqual([{ template: 'One' }, { template: 'Two' }]);
});

test("an invalid JSON value in an object type's configuration becomes null", () => {
  const config = [
    { name: 'title', mutation: '{"field":"name"}' },
    { name: 'broken', mutation: '{' },
  ];
  expect(selectors.notionConfig(after(actions.loadNotionConfigSuccess('Location', config)), 'Location')).toEqual({
    title: { field: 'name' },
    broken: null,
  });
});

test('the memoised selector for event lists recomputes only when the events in a selected list change', () => {
  const selectGroup = OCReselectCreator.createFilterGroup(/^day/g);
  const created = ['day1', 'day2', 'search'].map((name) => actions.createFilterSuccess('Event', name));
  const group = selectGroup(after(...created));
  expect(Object.keys(group)).toEqual(['day1', 'day2']);
  expect(
    selectGroup(after(...created, actions.setLoadingStatus('day1', true), actions.addObjects('search', [event('1')]))),
  ).toBe(group);
  expect(selectGroup(after(...created, actions.addObjects('day2', [event('1')]))).day2?.ids).toEqual(['1']);
});

test("setting an event's cover image changes only that event", () => {
  const setCover = OcMutationActionCreator.createSetDescriptionValue('Event', 'imageCover');
  const state = after(actions.updateObjects([event('1'), event('2')]), setCover('2', 'cover.jpg'));
  expect(OCSelectorCreator.createObjectSelector()(state, '2')?.data).toEqual({ imageCover: 'cover.jpg' });
  expect(selectors.objectsSelection(state, ['1', '3'])).toEqual({ 1: expect.objectContaining({ data: {} }) });
});
