import * as users from '@/features/people/data/users';
import type { Action } from '@/src/core/slice';
import { all, call, put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import type { VariablesOf } from '@/src/services/graphql';
import { receivedLength } from '@/src/services/normalizeResponse';
import { reapplyChanges } from './conversationChanges';
import type { LoadedConversation } from './conversationLists';
import * as conversations from './conversations';
import { FETCH_CONVERSATIONS } from './conversations.graphql';
import { isFiltered } from './listing';
import { mergeLocalState } from './unread';
import { toConversation } from './wire';

type Variables = VariablesOf<typeof FETCH_CONVERSATIONS>;
/** `isComplete`: the server has no further conversations. */
type Loaded = { loaded: readonly LoadedConversation[]; isComplete: boolean };

const { actions, selectors } = conversations;

/** Fetches conversations and stores their members. Returns undefined when the request fails. */
function* load(variables: Variables): Saga<Loaded | undefined> {
  const since = Date.now();
  const before = yield* select(selectors.conversationsByIds);
  const connection = yield* select(selectors.connection);
  const result = yield* AuthService.getService().query(FETCH_CONVERSATIONS, variables);
  if (!result.ok) return undefined;
  const now = yield* select(selectors.conversationsByIds);
  const answered = yield* reapplyChanges(result.data.me.conversations.map(toConversation), since);
  const loaded = answered.map((each) => mergeLocalState(each, before[each.conversationId], now[each.conversationId]));
  yield* put(users.actions.addUsers(loaded.flatMap((conversation) => conversation.users ?? [])));
  if (connection === (yield* select(selectors.connection)))
    yield* put(actions.newestIdsLoaded(loaded, connection.isSettled));
  return { loaded, isComplete: receivedLength(result.data.me.conversations) < (variables.limit ?? Infinity) };
}

/** Reloads one conversation. An empty conversation stays as it is, because the server does not return it. */
export function* loadConversation(conversationId: string, type?: Variables['type']): Saga<boolean> {
  const response = yield* load({ conversationId, type });
  for (const conversation of response?.loaded ?? []) yield* put(actions.addConversation(conversation));
  return response !== undefined;
}

/** Loads a conversation, even if empty. If the user is not a member, removes it from the app and closes its room. */
export function* loadMissing(conversationId: string): Saga<boolean> {
  const response = yield* load({ conversationId, withMessagesOrRef: false });
  if (!response) return false;
  const [found] = response.loaded;
  yield* put(found ? actions.addConversation(found) : actions.deleteConversationSuccess(conversationId));
  return true;
}

const dateOf = ({ lastMessage, times }: LoadedConversation) => lastMessage?.sortDate ?? new Date(times ?? 0).getTime();

/** Loads a conversation list, or one page of it. */
function* loadList(
  listed: readonly string[],
  variables: Variables,
  toAction: (loaded: readonly LoadedConversation[]) => Action,
): Saga<boolean> {
  const filter = yield* select(selectors.filter);
  const response = yield* load(variables);
  // Drop the response if the filter changed while it was loading.
  if (!response || filter !== (yield* select(selectors.filter))) return false;
  const { loaded, isComplete } = response;
  yield* put(toAction(loaded));
  const end = isComplete ? 0 : Math.min(...loaded.map(dateOf));
  const { skip, limit } = variables;
  // Record how far back the list is loaded. Ignore a refresh of just a few conversations, unless it loaded all.
  if (skip != null && (isComplete || Number(limit) >= selectors.limit()))
    yield* put(actions.listPageLoaded(skip, { sortDate: end, isComplete }));
  const ids = new Set(loaded.map(({ conversationId }) => conversationId));
  const held = yield* select(selectors.conversationsByIds);
  // Reload conversations that are missing from this page, e.g. because the user archived them on another device.
  const missing = skip ? [] : listed.filter((id) => !ids.has(id) && (held[id]?.sortDate ?? 0) >= end);
  for (const id of missing) if (!(yield* loadMissing(id))) return false;
  return true;
}

/** The query variables for the filter selected above the conversation list. */
function* readFilter(): Saga<Pick<Variables, 'typeId' | 'notion' | 'role'>> {
  const filter = yield* select(selectors.filter);
  const { typeId, notion, role } = filter;
  return {
    ...(isFiltered(filter) && { typeId, notion: notion as Variables['notion'] }),
    role: (role || 'noRole') as Variables['role'],
  };
}

/** Loads one page of regular (unpinned, unarchived) conversations. */
export function* loadPage(skip = selectors.skip(), limit = selectors.limit()): Saga<boolean> {
  const filter = yield* readFilter();
  return yield* loadList(
    yield* select(selectors.conversationsIds),
    { skip, limit, status: 'ACTIVE', priority: 0, ...filter },
    actions.addConversations,
  );
}

/** Loads the conversations at the top of the list: fixed there by the company, or pinned by the user. */
export function* loadFixedAndPinned(): Saga<boolean> {
  const filter = yield* readFilter();
  const [fixed, pinned] = [
    yield* select(selectors.fixedConversationsIds),
    yield* select(selectors.pinnedConversationsIds),
  ];
  const { hasFixed, hasPinned } = yield* all({
    hasFixed: call(
      loadList,
      fixed,
      { status: 'ACTIVE', priority: 2, ...filter, withMessagesOrRef: false },
      actions.addFixedConversations,
    ),
    hasPinned: call(loadList, pinned, { status: 'ACTIVE', priority: 1, ...filter }, actions.addPinnedConversations),
  });
  return hasFixed && hasPinned;
}

export function* loadArchived(): Saga<boolean> {
  return yield* loadList(
    yield* select(selectors.archivedConversationsIds),
    { status: 'ARCHIVED' },
    actions.fetchArchivedConversationsSuccess,
  );
}
