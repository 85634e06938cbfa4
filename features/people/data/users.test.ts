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

test('people who arrive again change nothing until something on their rows does', () => {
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

test('somebody unknown reads as a stand-in, and as a gap in a list that stays the same while others come', () => {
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
])('%s, last seen %s seconds ago, shows as %s', (status, seconds, expected) => {
  const lastDate = seconds === undefined ? undefined : Date.now() - seconds * 1000;
  const state = after(actions.updateUsersStatus([{ userId: '12', status, lastDate }]));
  expect(USER_STATUS_VALUES[createUserStatusSelector()(state, '12')]).toBe(expected);
  expect(createUsersStatusSelector()(state, ['7', '12'])).toBe(expected === 'online' ? 0 : 3);
});

test('a reader that remembers its answer notices when somebody falls silent', () => {
  jest.useFakeTimers();
  const report = [{ userId: '12', status: 'ONLINE', lastDate: Date.now() }];
  const state = after(actions.updateUsersStatus(report));
  const select = createUserStatusSelector();
  expect(select(state, '12')).toBe(0);
  jest.advanceTimersByTime(100_000);
  expect(select({ users: reducer(state.users, actions.updateUsersStatus(report)) }, '12')).toBe(3);
  jest.useRealTimers();
});

test('a group of filters is on exactly while all of its tags are', () => {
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
