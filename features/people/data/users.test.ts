import type { UnknownAction } from 'redux';
import { USER_STATUS_VALUES } from './presence';
import {
  actions,
  createUsersSelector,
  createUsersStatusSelector,
  createUserStatusSelector,
  initialState,
  reducer,
  selectors,
} from './users';

const after = (...steps: UnknownAction[]) => ({ users: steps.reduce(reducer, initialState) });
const anna = {
  userId: '12',
  shortBio: 'Adviser',
  profile: { firstName: 'Anna', lastName: 'Berg', pic: 'a.jpg', resume: 'Hello' },
};

test('keeps the same state when a user is added again, unless a displayed field changed', () => {
  const before = after(actions.addUser(anna));
  const again = reducer(before.users, actions.addUsers([{ ...anna, profile: { ...anna.profile, resume: 'New' } }]));
  expect(again).toBe(before.users);

  const withPicture = {
    userId: '12',
    shortBio: 'Adviser',
    profile: { firstName: 'Anna', lastName: 'Berg', pic: 'b.jpg' },
  };
  const changed = { users: reducer(again, actions.addUser(withPicture)) };
  expect(selectors.user(changed, '12').profile).toEqual({ ...anna.profile, pic: 'b.jpg' });
});

test('a search result updates a user, and keeps what only the profile screen loads', () => {
  const found = { userId: '12', shortBio: 'Trainer', profile: { firstName: 'Anna', lastName: 'Berg', pic: 'a.jpg' } };
  const state = after(actions.addUser(anna), actions.searchUsersSuccess([found], 'anna', '1'));
  expect(selectors.user(state, '12')).toMatchObject({ shortBio: 'Trainer', profile: anna.profile });
});

test('selecting one unknown user returns a placeholder; selecting several users returns undefined for the unknown ones', () => {
  const state = after(actions.addUser(anna));
  expect(selectors.user(state, '7')).toEqual({
    userId: '7',
    shortBio: '',
    notLoaded: 1,
    profile: { firstName: '', lastName: '' },
  });
  const select = createUsersSelector();
  const list = select(state, ['7', '12', '7']);
  expect(list).toEqual([undefined, anna]);
  expect(select({ users: reducer(state.users, actions.addUser({ userId: '99' })) }, ['7', '12'])).toBe(list);
});

test.each([
  ['AWAY', 0, 'away'],
  ['ONLINE', 89, 'online'],
  ['ONLINE', 91, 'offline'],
  ['away', 0, 'online'],
  ['ONLINE', undefined, 'offline'],
])(
  'an online user counts as offline after 90 seconds without activity: server status "%s", active %s seconds ago, shown as "%s"',
  (status, seconds, expected) => {
    const lastDate = seconds === undefined ? undefined : Date.now() - seconds * 1000;
    const state = after(actions.updateUsersStatus([{ userId: '12', status, lastDate }]));
    expect(USER_STATUS_VALUES[createUserStatusSelector()(state, '12')]).toBe(expected);
    expect(createUsersStatusSelector()(state, ['7', '12'])).toBe(expected === 'online' ? 0 : 3);
  },
);

test('an online user counts as offline after a period of inactivity, even if the server reports no change', () => {
  jest.useFakeTimers();
  const report = [{ userId: '12', status: 'ONLINE', lastDate: Date.now() }];
  const state = after(actions.updateUsersStatus(report));
  const select = createUserStatusSelector();
  expect(select(state, '12')).toBe(0);
  jest.advanceTimersByTime(100_000);
  expect(select({ users: reducer(state.users, actions.updateUsersStatus(report)) }, '12')).toBe(3);
  jest.useRealTimers();
});

test('the search filter "all countries" is on only while the filter of each country is on', () => {
  const tag = (tagId: string) => ({ tagId, title: tagId, clusterId: '5', value: false });
  const groups = { 5: { clusterId: '5', tags: ['1', '2'], value: false } };
  let state = after(actions.setSearchFilters(groups, { 1: tag('1'), 2: tag('2') }));
  const on = (...steps: UnknownAction[]) => {
    state = { users: steps.reduce(reducer, state.users) };
    return [selectors.allValidTags(state).length, selectors.allValidGroups(state).length];
  };
  expect(on(actions.setFilter('5', '1'))).toEqual([1, 0]);
  expect(on(actions.setFilter('5', '2'))).toEqual([2, 1]);
  expect(on(actions.setFilter('5', '2'))).toEqual([1, 0]);
  expect(on(actions.setGroupFilter('5'))).toEqual([2, 1]);
  expect(on(actions.setGroupFilter('5'))).toEqual([0, 0]);
});
