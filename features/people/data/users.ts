import { shallowEqual } from 'react-redux';
import { createSelector } from 'reselect';
import { mergeDeep } from '@/src/core/mergeDeep';
import { action, createReducer } from '@/src/core/slice';
import { type PresenceReport, statusOf, updatePresence, USER_STATUS, type UserPresence } from './presence';
import {
  switchOff,
  toggleGroup,
  toggleTag,
  type UserFilterGroup,
  type UserFilters,
  type UserFilterTag,
} from './userFilters';
import { mergeUser, placeholderUser, type UserRecord } from './userRecord';

/** All loaded users, normalized by id, and the app's shared user search. Kept until logout. */
export type UsersState = UserFilters & {
  users: Readonly<Record<string, UserRecord>>;
  userStatus: Readonly<Record<string, UserPresence>>;
  /** The layout of other users' profile screens, as a JSON string from the server. Persisted across logouts. */
  userTemplate?: { profileTemplate: string };
  /** The ids of the current search's results, in order. Never includes the signed-in user. */
  ids: readonly string[];
  /** The current search text; null before the first search. */
  search: string | null;
  loading: boolean;
  endReached: boolean;
  onlyExperts: boolean;
  /** The profile fields that the server searches in. Undefined uses the server's default. */
  searchFields?: readonly string[];
  /** The people whom a filter offers. Kept apart from `ids`, which the list behind the filter may show. */
  filterChoices: { ids: readonly string[]; endReached: boolean };
};

export const initialState: UsersState = {
  users: {},
  userStatus: {},
  userTemplate: undefined,
  ids: [],
  search: null,
  loading: false,
  endReached: false,
  filtersGroupsByIds: {},
  filtersTagsByIds: {},
  onlyExperts: false,
  searchFields: undefined,
  filterChoices: { ids: [], endReached: false },
};

/** Request names. Screens use them to read the loading states. */
export const SEARCH_REQUEST = 'search users';
export const FILTER_CHOICES_REQUEST = 'load filter choices';
export const personRequest = (userId: string) => `load person ${userId}`;

/** Search arguments that replace those from the active filters. */
export type UserSearchVariables = Readonly<Record<string, unknown>>;

export const actions = {
  addUser: action('addUser', (user: UserRecord) => ({ user })),
  addUsers: action('addUserS', (users?: readonly UserRecord[] | null) => ({ users })),
  requestLoadUsers: action(
    'request load users',
    (userIds: readonly string[], forceReload: boolean = false, broadcast?: boolean) => ({
      userIds,
      forceReload,
      broadcast,
    }),
  ),
  requestLoadUserTemplate: action('request user template'),
  loadUserTemplateSuccess: action('request user template success', (userTemplate: string) => ({ userTemplate })),
  loadUserTemplateFail: action('request user template fail'),
  userTemplateReady: action('user template ready'),
  requestLoadMoreInfosUser: action('request more infos user', (userId: string) => ({ userId })),
  loadMoreInfosUserSuccess: action('request more infos user success', (user: UserRecord) => ({ user })),
  /** Sets whether a user has left, i.e. no longer exists on the server. */
  personLeft: action('person has left', (userId: string, hasLeft: boolean = true) => ({ userId, hasLeft })),
  /** Unused. Loads more fields of a user. `params` selects them in GraphQL, without arguments: "tags { title }". */
  requestLoadExtraInfosUser: action('request extra infos user', (userId: string, params: string) => ({
    userId,
    params,
  })),
  loadExtraInfosUserSuccess: action('request extra infos user success', (user?: UserRecord | null) => ({ user })),
  updateUsersStatus: action('updateUsersStatus', (users: readonly PresenceReport[]) => ({ users })),

  /** Searches users. The same text again loads the next page; another text, no text or `override` starts over. */
  requestSearchUsers: action(
    'request load users',
    (
      search?: string | null,
      orderBy: string = 'firstName',
      override: boolean = false,
      appFeature: string = 'none',
      filters: UserSearchVariables = {},
    ) => ({
      search,
      orderBy,
      override,
      appFeature,
      filters,
    }),
  ),
  searchUsersSuccess: action('add users', (users: readonly UserRecord[], search: string, myId: string | null) => ({
    users,
    search,
    myId,
  })),
  /** Searches the people whom a filter offers. `skip` is the number of people already listed. */
  requestFilterChoices: action('request filter choices', (search: string, skip: number = 0) => ({ search, skip })),
  filterChoicesLoaded: action('filter choices loaded', (userIds: readonly string[], endReached: boolean) => ({
    userIds,
    endReached,
  })),
  clearSearch: action('clear search'),
  newSearch: action('new search', (search: string | null) => ({ search })),
  setLoading: action('users_setLoading', (loading: boolean) => ({ loading })),
  setEndReached: action('set end reached', (endReached: boolean) => ({ endReached })),
  getSearchFilters: action('getSearchFilters'),
  setSearchFilters: action(
    'setSearchFilters',
    (groupsByIds: Readonly<Record<string, UserFilterGroup>>, tagsByIds: Readonly<Record<string, UserFilterTag>>) => ({
      groupsByIds,
      tagsByIds,
    }),
  ),
  setSearchFields: action('setSearchFields', (searchFields?: readonly string[]) => ({ searchFields })),
  setFilter: action('setFilter', (clusterId: string, tagId: string) => ({ clusterId, tagId })),
  setGroupFilter: action('setGroupFilter', (clusterId: string) => ({ clusterId })),
  /** Unused. */
  setExpertsFilter: action('setExpertsFilter', (value: boolean) => ({ value })),
  resetFilters: action('resetFilters'),
};

/** Merges entries into a map by user id. Returns the same map when nothing changed. */
function mergeByUserId<T, U extends { userId: string }>(
  map: Readonly<Record<string, T>>,
  incoming: readonly U[],
  merge: (stored: T | undefined, entry: U) => T,
) {
  const changes: Record<string, T> = {};
  for (const entry of incoming) {
    const stored = changes[entry.userId] ?? map[entry.userId];
    const merged = merge(stored, entry);
    if (merged !== stored) changes[entry.userId] = merged;
  }
  return Object.keys(changes).length > 0 ? { ...map, ...changes } : map;
}

/** Updates a stored user, and keeps what only the profile screen loads. */
const mergeFound = (stored: UserRecord | undefined, incoming: UserRecord): UserRecord =>
  stored ? mergeDeep(stored, { ...incoming, hasLeft: false }) : incoming;

function addUsers(state: UsersState, incoming: readonly UserRecord[], merge = mergeUser): UsersState {
  const users = mergeByUserId(state.users, incoming, merge);
  return users === state.users ? state : { ...state, users };
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.addUser, (state, { user }) => addUsers(state, [user]));
  on(actions.addUsers, (state, { users }) => addUsers(state, users ?? []));
  on(actions.loadUserTemplateSuccess, (state, { userTemplate }) => ({
    ...state,
    userTemplate: { profileTemplate: userTemplate },
  }));
  on(actions.loadMoreInfosUserSuccess, (state, { user }) => addUsers(state, [user], mergeFound));
  on(actions.personLeft, (state, { userId, hasLeft }) => {
    const held = state.users[userId];
    return held ? { ...state, users: { ...state.users, [userId]: { ...held, hasLeft } } } : state;
  });
  on(actions.loadExtraInfosUserSuccess, (state, { user }) =>
    addUsers(state, user ? [user] : [], (stored, incoming) =>
      stored ? { ...stored, profile: { ...stored.profile, ...incoming.profile } } : incoming,
    ),
  );
  on(actions.updateUsersStatus, (state, { users }) => {
    const userStatus = mergeByUserId(state.userStatus, users, updatePresence);
    return userStatus === state.userStatus ? state : { ...state, userStatus };
  });

  on(actions.searchUsersSuccess, (state, { users, search, myId }) => ({
    ...addUsers(state, users, mergeFound),
    ids: [...new Set([...state.ids, ...users.map(({ userId }) => userId).filter((userId) => userId !== myId)])],
    search,
  }));
  on(actions.requestFilterChoices, (state, { skip }) =>
    skip > 0 ? state : { ...state, filterChoices: initialState.filterChoices },
  );
  on(actions.filterChoicesLoaded, (state, { userIds, endReached }) => ({
    ...state,
    filterChoices: { ids: [...new Set([...state.filterChoices.ids, ...userIds])], endReached },
  }));
  on(actions.clearSearch, (state) => ({ ...state, ids: [], search: null, endReached: false }));
  on(actions.newSearch, (state, { search }) => ({ ...state, ids: [], search, endReached: false }));
  on(actions.setLoading, (state, { loading }) => ({ ...state, loading }));
  on(actions.setEndReached, (state, { endReached }) => ({ ...state, endReached }));
  on(actions.setSearchFilters, (state, { groupsByIds, tagsByIds }) => ({
    ...state,
    filtersGroupsByIds: groupsByIds,
    filtersTagsByIds: tagsByIds,
  }));
  on(actions.setSearchFields, (state, { searchFields }) => ({ ...state, searchFields }));
  on(actions.setFilter, (state, { clusterId, tagId }) => toggleTag(state, clusterId, tagId));
  on(actions.setGroupFilter, (state, { clusterId }) => toggleGroup(state, clusterId));
  on(actions.setExpertsFilter, (state, { value }) => ({ ...state, onlyExperts: value }));
  on(actions.resetFilters, (state) => ({ ...switchOff(state), onlyExperts: false }));
});

type Root = { users: UsersState };

const byId = (state: Root) => state.users.users;
const resultIds = (state: Root) => state.users.ids;
const recordsOf = (users: UsersState['users'], ids: readonly string[]) => ids.flatMap((userId) => users[userId] ?? []);
const groups = (state: Root) => state.users.filtersGroupsByIds;
const stored = (state: Root, userId: string): UserRecord | undefined =>
  Object.hasOwn(byId(state), userId) ? byId(state)[userId] : undefined;

export const selectors = {
  byId,
  /** The stored user, or a placeholder marked `notLoaded`. */
  user: (state: Root, userId: string): UserRecord => stored(state, userId) ?? placeholderUser(userId),
  userTemplate: (state: Root) => state.users.userTemplate,
  result: createSelector([byId, resultIds], recordsOf),
  filterChoices: createSelector([byId, (state: Root) => state.users.filterChoices.ids], recordsOf),
  filterChoicesEnded: (state: Root) => state.users.filterChoices.endReached,
  resultIds,
  loading: (state: Root) => state.users.loading,
  endReached: (state: Root) => state.users.endReached,
  search: (state: Root) => state.users.search,
  filtersGroupsIds: createSelector([groups], (byIds): readonly string[] =>
    Object.values(byIds).map(({ clusterId }) => clusterId),
  ),
  /** The tag clusters of which all tags are active as search filters, e.g. every country. */
  allValidGroups: createSelector([groups], (byIds) => Object.values(byIds).filter(({ value }) => value)),
  allValidTags: createSelector([(state: Root) => state.users.filtersTagsByIds], (byIds) =>
    Object.values(byIds).filter(({ value }) => value),
  ),
  onlyExperts: (state: Root) => state.users.onlyExperts,
  presence: (state: Root) => state.users.userStatus,
  searchFields: (state: Root) => state.users.searchFields,
};

const NO_IDS: readonly string[] = [];
const idsOf = (_state: Root, userIds?: readonly string[] | null) => userIds ?? NO_IDS;

/** Selects a user; undefined if the user is not in the store. */
export const createUserSelector = () => stored;

/** Selects users by id, ignoring duplicate ids. A user who is not in the store is undefined. */
export const createUsersSelector = () =>
  createSelector(
    [byId, idsOf],
    (users, userIds): readonly (UserRecord | undefined)[] => [...new Set(userIds)].map((userId) => users[userId]),
    {
      memoizeOptions: { resultEqualityCheck: shallowEqual },
    },
  );

export const createUserStatusSelector = () =>
  createSelector([(state: Root, userId: string) => state.users.userStatus[userId]], statusOf);

/** Selects the online status of several users: online if any user is. */
export const createUsersStatusSelector = () =>
  createSelector([(state: Root) => state.users.userStatus, idsOf], (userStatus, userIds) =>
    userIds.some((userId) => statusOf(userStatus[userId]) === USER_STATUS.ONLINE)
      ? USER_STATUS.ONLINE
      : USER_STATUS.OFFLINE,
  );

export const getGroupFilterSelector = () => (state: Root, clusterId: string) => groups(state)[clusterId];
export const getTagFilterSelector = () => (state: Root, tagId: string) => state.users.filtersTagsByIds[tagId];
