import * as users from '@/features/people/data/users';
import type { Action } from '@/src/core/slice';
import { all, call, put, select } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import type { VariablesOf } from '@/src/services/graphql';
import { withWishes } from './conversationChanges';
import type { LoadedConversation } from './conversationLists';
import * as conversations from './conversations';
import { FETCH_CONVERSATIONS } from './conversations.graphql';
import { isFiltered } from './listing';
import { overtake } from './unread';
import { toConversation } from './wire';

type Variables = VariablesOf<typeof FETCH_CONVERSATIONS>;

const { actions, selectors } = conversations;

/** Asks for conversations and stores their members; nothing when the call fails. */
function* load(variables: Variables): Steps<readonly LoadedConversation[] | undefined> {
  const since = Date.now();
  const before = yield* select(selectors.conversationsByIds);
  const connection = yield* select(selectors.connection);
  const result = yield* AuthService.getService().query(FETCH_CONVERSATIONS, variables);
  if (!result.ok) return undefined;
  const now = yield* select(selectors.conversationsByIds);
  const answered = yield* withWishes(result.data.me.conversations.map(toConversation), since);
  const loaded = answered.map((each) => overtake(each, before[each.conversationId], now[each.conversationId]));
  yield* put(users.actions.addUsers(loaded.flatMap((conversation) => conversation.users ?? [])));
  if (connection === (yield* select(selectors.connection))) yield* put(actions.newestIdsLoaded(loaded, connection.isSettled));
  return loaded;
}

/** Brings one conversation up to date, wherever it is listed. One that is not the user's any more leaves the store. */
export function* loadConversation(conversationId: string, type?: Variables['type']): Steps<boolean> {
  const loaded = yield* load({ conversationId, type });
  for (const conversation of loaded ?? []) yield* put(actions.addConversation(conversation));
  if (loaded?.length === 0 && type !== 'COMMENT') yield* put(actions.deleteConversationSuccess(conversationId));
  return loaded !== undefined;
}

const dateOf = ({ lastMessage, times }: LoadedConversation) => lastMessage?.sortDate ?? new Date(times ?? 0).getTime();

/**
 * Loads a list, or with a `limit` the part of it that begins at `skip`. Conversations that stood there and are missing
 * from the answer have been archived, pinned or left on another device: each is asked for by itself.
 */
function* loadList(listed: readonly string[], variables: Variables, toAction: (loaded: readonly LoadedConversation[]) => Action): Steps<boolean> {
  const filter = yield* select(selectors.filter);
  const loaded = yield* load(variables);
  // The lists have been emptied for another filter meanwhile.
  if (!loaded || filter !== (yield* select(selectors.filter))) return false;
  yield* put(toAction(loaded));
  const ids = new Set(loaded.map(({ conversationId }) => conversationId));
  const end = loaded.length === variables.limit ? Math.min(...loaded.map(dateOf)) : 0;
  const held = yield* select(selectors.conversationsByIds);
  const missing = variables.skip ? [] : listed.filter((id) => !ids.has(id) && (held[id]?.sortDate ?? 0) >= end);
  for (const id of missing) if (!(yield* loadConversation(id))) return false;
  return true;
}

/** What the header's filter adds to the question. */
function* readFilter(): Steps<Pick<Variables, 'typeId' | 'notion' | 'role'>> {
  const filter = yield* select(selectors.filter);
  const { typeId, notion, role } = filter;
  return { ...(isFiltered(filter) && { typeId, notion: notion as Variables['notion'] }), role: (role || 'noRole') as Variables['role'] };
}

/** One page of the normal list. */
export function* loadPage(skip = selectors.skip(), limit = selectors.limit()): Steps<boolean> {
  const filter = yield* readFilter();
  return yield* loadList(yield* select(selectors.conversationsIds), { skip, limit, status: 'ACTIVE', priority: 0, ...filter }, actions.addConversations);
}

/** The conversations that stand above the others: those that the firm has fixed there, also without a message, and the pinned ones. */
export function* loadImportant(): Steps<boolean> {
  const filter = yield* readFilter();
  const [fixed, pinned] = [yield* select(selectors.fixedConversationsIds), yield* select(selectors.pinnedConversationsIds)];
  const { hasFixed, hasPinned } = yield* all({
    hasFixed: call(loadList, fixed, { status: 'ACTIVE', priority: 2, ...filter, withMessagesOrRef: false }, actions.addFixedConversations),
    hasPinned: call(loadList, pinned, { status: 'ACTIVE', priority: 1, ...filter }, actions.addPinnedConversations),
  });
  return hasFixed && hasPinned;
}

export function* loadArchived(): Steps<boolean> {
  return yield* loadList(yield* select(selectors.archivedConversationsIds), { status: 'ARCHIVED' }, actions.fetchArchivedConversationsSuccess);
}
