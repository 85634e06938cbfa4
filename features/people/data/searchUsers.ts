/*
 * Searches for users page by page, loads the people a filter offers, and sets up the search
 * filters. searchUsers takes its position and the chosen filters from the store, so the same text
 * asked again continues after the users already listed. getSearchFilters supplies the groups and
 * tags from which that choice is made. searchFilterChoices is independent of this: its caller
 * passes the position, and its IDs are stored by a separate action.
 */
import type { CallResult } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { ask } from '@/src/core/sagas/requests';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import type { VariablesOf } from '@/src/services/graphql';
import { receivedLength } from '@/src/services/normalizeResponse';
import { whenOnline } from '@/src/state/whenOnline';
import * as me from './me';
import * as tagsRef from './tagsRef';
import { fetchPresence } from './pollPresence';
import { statusOf } from './presence';
import type { UserRecord } from './userRecord';
import type { UserFilterGroup, UserFilterTag } from './userFilters';
import { actions, selectors } from './users';
import { SEARCH_USERS } from './users.graphql';

const PAGE_SIZE = 30;

type SearchRequest = ReturnType<typeof actions.requestSearchUsers>;

/** Returns the text to search for, or undefined if there are no more results to load. A new search clears the list. */
function* chooseText({ search, override }: SearchRequest['payload']): Saga<string | undefined> {
  // Example: with 'mar' stored, 'mar' loads the next page, while 'emma' starts over. A null or
  // missing text also starts over, but keeps the stored text.
  const current = yield* select(selectors.search);
  const text = search ?? current;
  if (search === undefined || search === null || search !== current || override) yield* put(actions.newSearch(text));
  else if (yield* select(selectors.endReached)) return undefined;
  return text ?? '';
}

/** Sorts experts who are online first, because they can answer a user's question soonest. */
function* sortOnlineFirst(experts: readonly UserRecord[]): Saga<readonly UserRecord[]> {
  yield* fetchPresence(experts.map(({ userId }) => userId));
  const presence = yield* select(selectors.presence);
  // The status codes run from 0 for online to 3 for offline, so ascending order puts online first.
  // Sorting is stable, so experts with the same status keep the server's order. The array is
  // copied because sort changes it in place.
  return [...experts].sort((one, other) => statusOf(presence[one.userId]) - statusOf(presence[other.userId]));
}

/** Loads one page of the user search. A newer request cancels this saga. */
export function* searchUsers({ payload }: SearchRequest): Saga<CallResult | undefined> {
  // This has to run before the variables are built: a new search empties the list, which makes
  // `skip` 0. With one full page stored, `skip` is 30.
  const text = yield* chooseText(payload);
  if (text === undefined) return undefined;
  const variables = {
    search: text,
    skip: (yield* select(selectors.resultIds)).length,
    limit: PAGE_SIZE,
    orderBy: payload.orderBy,
    tagIds: (yield* select(selectors.allValidTags)).map(({ tagId }) => tagId),
    clusterIds: (yield* select(selectors.allValidGroups)).map(({ clusterId }) => clusterId),
    experts: yield* select(selectors.onlyExperts),
    appFeature: payload.appFeature,
    sortDirection: 'asc',
    sort: 'firstName',
    searchFields: yield* select(selectors.searchFields),
    ...payload.filters,
  } as VariablesOf<typeof SEARCH_USERS>;
  yield* put(actions.setLoading(true));
  const result = yield* whenOnline(() => AuthService.getService().query(SEARCH_USERS, variables));
  if (result.ok) {
    const users = variables.experts ? yield* sortOnlineFirst(result.data.users) : result.data.users;
    // If exactly 30 users match, the page is full, and the end is noticed only when the next
    // request returns none.
    yield* put(actions.setEndReached(receivedLength(result.data.users) < PAGE_SIZE));
    yield* put(actions.searchUsersSuccess(users, text, yield* select(me.selectors.userId)));
  }
  // Also runs after a failed result, so that the loading state ends; the stored results and
  // `endReached` are not touched in that case.
  yield* put(actions.setLoading(false));
  return result;
}

/** Loads one page of the people whom a filter offers. */
export function* searchFilterChoices({
  payload: { search, skip },
}: ReturnType<typeof actions.requestFilterChoices>): Saga<CallResult> {
  const variables = {
    search,
    skip,
    limit: PAGE_SIZE,
    orderBy: 'firstName',
    sort: 'firstName',
    sortDirection: 'asc',
  } as const;
  const result = yield* whenOnline(() => AuthService.getService().query(SEARCH_USERS, variables));
  if (!result.ok) return result;
  const { users } = result.data;
  // The users are stored before their IDs, so that a listed ID already has its record.
  yield* put(actions.addUsers(users));
  yield* put(
    actions.filterChoicesLoaded(
      users.map(({ userId }) => userId),
      receivedLength(users) < PAGE_SIZE,
    ),
  );
  return result;
}

type FilterAsset = {
  searchUserFilters?: readonly { clusterId: string | number }[];
  searchFields?: readonly string[] | null;
};

/** Loads the filters of the user search, such as countries and roles, as the server configures them. */
export function* getSearchFilters(): Saga {
  const asset = yield* AuthService.getService().localizedStaticAsset<FilterAsset>('searchUserFilters');
  const entries = asset.ok ? asset.data.searchUserFilters : undefined;
  if (!asset.ok || !Array.isArray(entries)) {
    yield* put(actions.setSearchFilters({}, {}));
    return;
  }
  const { loadClusterSuccess, loadClusterFail, requestLoadCluster } = tagsRef.actions;
  // A failed load counts as an end too, or the wait would not finish for that cluster. The IDs are
  // compared without conversion, so 7 and '7' would not match.
  const endOf =
    ({ clusterId }: { clusterId: string | number }) =>
    (action: { type: string }) =>
      (loadClusterSuccess.match(action) || loadClusterFail.match(action)) && action.payload.clusterId === clusterId;
  const ends = yield* ask(
    entries.map(({ clusterId }) => requestLoadCluster(clusterId)),
    entries.map(endOf),
  );
  const tags = Object.values(yield* select(tagsRef.selectors.tags));
  const groupsByIds: Record<string, UserFilterGroup> = {};
  const tagsByIds: Record<string, UserFilterTag> = {};
  for (const [index, entry] of entries.entries()) {
    // Omits only the group whose tags could not be loaded; `ends` is in the order of `entries`.
    if (loadClusterFail.match(ends[index]!)) continue;
    const own = tags.filter((tag) => tagsRef.isOfCluster(tag, entry.clusterId));
    for (const tag of own) tagsByIds[tag.tagId] = { ...tag, value: false };
    groupsByIds[entry.clusterId] = {
      ...entry,
      clusterId: String(entry.clusterId),
      tags: own.map(({ tagId }) => tagId),
      value: false,
    };
  }
  yield* put(actions.setSearchFields(asset.data.searchFields ?? undefined));
  yield* put(actions.setSearchFilters(groupsByIds, tagsByIds));
}
