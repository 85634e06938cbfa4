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
import { mergeUser, standInFor, type UserRecord } from './userRecord';

/** Everybody the app has met, each of them once, and the one user search of the app. Kept until logout. */
export type UsersState = UserFilters & {
  /** By id. */
  users: Readonly<Record<string, UserRecord>>;
  userStatus: Readonly<Record<string, UserPresence>>;
  /** The layout of another user's profile page, as a JSON text. Stored, whoever is signed in. */
  userTemplate?: { profileTemplate: string };
  /** Who the current search has found so far, in order; never the signed-in user. */
  ids: readonly string[];
  /** The text of the current search; null before any. */
  search: string | null;
  loading: boolean;
  endReached: boolean;
  onlyExperts: boolean;
  /** Which profile fields the back end searches in; absent for its own choice. */
  searchFields?: readonly string[];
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
};

/** The named request of the user search. */
export const SEARCH_REQUEST = 'search users';
/** The named request for everything about one person. */
export const loadPerson = (userId: string) => `load person ${userId}`;

/** Search variables of the back end that replace those of the switched-on filters. */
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
  /** The back end has them no longer, or has them again. */
  personLeft: action('person has left', (userId: string, hasLeft: boolean = true) => ({ userId, hasLeft })),
  /** `params` names what to read besides: GraphQL names and braces. */
  requestLoadExtraInfosUser: action('request extra infos user', (userId: string, params: string) => ({
    userId,
    params,
  })),
  loadExtraInfosUserSuccess: action('request extra infos user success', (user?: UserRecord | null) => ({ user })),
  updateUsersStatus: action('updateUsersStatus', (users: readonly PresenceReport[]) => ({ users })),

  /** Asks for the next page of the current search, or begins a new one: with another text, without one, or with `override`. */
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
  setExpertsFilter: action('setExpertsFilter', (value: boolean) => ({ value })),
  resetFilters: action('resetFilters'),
};

/** Lays entries over a map by user id. The map stays the same object when none of them is new. */
function overlay<T, U extends { userId: string }>(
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

function addUsers(state: UsersState, incoming: readonly UserRecord[], merge = mergeUser): UsersState {
  const users = overlay(state.users, incoming, merge);
  return users === state.users ? state : { ...state, users };
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.addUser, (state, { user }) => addUsers(state, [user]));
  on(actions.addUsers, (state, { users }) => addUsers(state, users ?? []));
  on(actions.loadUserTemplateSuccess, (state, { userTemplate }) => ({
    ...state,
    userTemplate: { profileTemplate: userTemplate },
  }));
  on(actions.loadMoreInfosUserSuccess, (state, { user }) =>
    addUsers(state, [user], (stored, incoming) =>
      stored ? mergeDeep(stored, { ...incoming, hasLeft: false }) : incoming,
    ),
  );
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
    const userStatus = overlay(state.userStatus, users, updatePresence);
    return userStatus === state.userStatus ? state : { ...state, userStatus };
  });

  on(actions.searchUsersSuccess, (state, { users, search, myId }) => ({
    ...addUsers(state, users, (_stored, incoming) => incoming),
    ids: [...new Set([...state.ids, ...users.map(({ userId }) => userId).filter((userId) => userId !== myId)])],
    search,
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
const groups = (state: Root) => state.users.filtersGroupsByIds;
const stored = (state: Root, userId: string): UserRecord | undefined =>
  Object.hasOwn(byId(state), userId) ? byId(state)[userId] : undefined;

export const selectors = {
  byId,
  /** The stored record, or a stand-in marked `notLoaded`. */
  user: (state: Root, userId: string): UserRecord => stored(state, userId) ?? standInFor(userId),
  userTemplate: (state: Root) => state.users.userTemplate,
  result: createSelector([byId, resultIds], (users, ids) => ids.flatMap((userId) => users[userId] ?? [])),
  resultIds,
  loading: (state: Root) => state.users.loading,
  endReached: (state: Root) => state.users.endReached,
  search: (state: Root) => state.users.search,
  filtersGroupsIds: createSelector([groups], (byIds): readonly string[] =>
    Object.values(byIds).map(({ clusterId }) => clusterId),
  ),
  /** The filters that are on. */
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

/** The stored record; nothing for somebody who is not in the store. */
export const createUserSelector = () => stored;

/** The records of the distinct ids, in order, with nothing in the place of those not in the store. The same list while none of them changes. */
export const createUsersSelector = () =>
  createSelector(
    [byId, idsOf],
    (users, userIds): readonly (UserRecord | undefined)[] => [...new Set(userIds)].map((userId) => users[userId]),
    {
      memoizeOptions: { resultEqualityCheck: shallowEqual },
    },
  );

/** One person's presence. */
export const createUserStatusSelector = () =>
  createSelector([(state: Root, userId: string) => state.users.userStatus[userId]], statusOf);

/** A group is online while one of its people is. */
export const createUsersStatusSelector = () =>
  createSelector([(state: Root) => state.users.userStatus, idsOf], (userStatus, userIds) =>
    userIds.some((userId) => statusOf(userStatus[userId]) === USER_STATUS.ONLINE)
      ? USER_STATUS.ONLINE
      : USER_STATUS.OFFLINE,
  );

export const getGroupFilterSelector = () => (state: Root, clusterId: string) => groups(state)[clusterId];
export const getTagFilterSelector = () => (state: Root, tagId: string) => state.users.filtersTagsByIds[tagId];
