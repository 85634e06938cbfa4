import * as users from '@/features/people/data/users';
import type { Action } from '@/src/core/slice';
import { all, call, put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import type { VariablesOf } from '@/src/services/graphql';
import { receivedLength } from '@/src/services/normalizeResponse';
import { withWishes } from './conversationChanges';
import type { LoadedConversation } from './conversationLists';
import * as conversations from './conversations';
import { FETCH_CONVERSATIONS } from './conversations.graphql';
import { isFiltered } from './listing';
import { overtake } from './unread';
import { toConversation } from './wire';

type Variables = VariablesOf<typeof FETCH_CONVERSATIONS>;
/** `isComplete`: the back end has no more than these. */
type Answer = { loaded: readonly LoadedConversation[]; isComplete: boolean };

const { actions, selectors } = conversations;

/** Asks for conversations and stores their members; nothing when the call fails. */
function* load(variables: Variables): Saga<Answer | undefined> {
  const since = Date.now();
  const before = yield* select(selectors.conversationsByIds);
  const connection = yield* select(selectors.connection);
  const result = yield* AuthService.getService().query(FETCH_CONVERSATIONS, variables);
  if (!result.ok) return undefined;
  const now = yield* select(selectors.conversationsByIds);
  const answered = yield* withWishes(result.data.me.conversations.map(toConversation), since);
  const loaded = answered.map((each) => overtake(each, before[each.conversationId], now[each.conversationId]));
  yield* put(users.actions.addUsers(loaded.flatMap((conversation) => conversation.users ?? [])));
  if (connection === (yield* select(selectors.connection)))
    yield* put(actions.newestIdsLoaded(loaded, connection.isSettled));
  return { loaded, isComplete: receivedLength(result.data.me.conversations) < (variables.limit ?? Infinity) };
}

/** Brings one conversation up to date, wherever it is listed. The answer is empty for one without messages, and changes nothing. */
export function* loadConversation(conversationId: string, type?: Variables['type']): Saga<boolean> {
  const answer = yield* load({ conversationId, type });
  for (const conversation of answer?.loaded ?? []) yield* put(actions.addConversation(conversation));
  return answer !== undefined;
}

/** Loads a conversation that the lists lack, even one without messages. One that is not the user's is removed, which closes its room. */
export function* loadMissing(conversationId: string): Saga<boolean> {
  const answer = yield* load({ conversationId, withMessagesOrRef: false });
  if (!answer) return false;
  const [found] = answer.loaded;
  yield* put(found ? actions.addConversation(found) : actions.deleteConversationSuccess(conversationId));
  return true;
}

const dateOf = ({ lastMessage, times }: LoadedConversation) => lastMessage?.sortDate ?? new Date(times ?? 0).getTime();

/**
 * Loads a list, or with a `limit` the part of it that begins at `skip`. Conversations that stood there and are missing
 * from the answer have been archived, pinned or left on another device: each is asked for by itself.
 */
function* loadList(
  listed: readonly string[],
  variables: Variables,
  toAction: (loaded: readonly LoadedConversation[]) => Action,
): Saga<boolean> {
  const filter = yield* select(selectors.filter);
  const answer = yield* load(variables);
  // The lists have been emptied for another filter meanwhile.
  if (!answer || filter !== (yield* select(selectors.filter))) return false;
  const { loaded, isComplete } = answer;
  yield* put(toAction(loaded));
  const end = isComplete ? 0 : Math.min(...loaded.map(dateOf));
  const { skip, limit } = variables;
  // A refresh of the top few conversations does not tell where the loaded list ends.
  if (skip != null && (isComplete || Number(limit) >= selectors.limit()))
    yield* put(actions.listPageLoaded(skip, { sortDate: end, isComplete }));
  const ids = new Set(loaded.map(({ conversationId }) => conversationId));
  const held = yield* select(selectors.conversationsByIds);
  const missing = skip ? [] : listed.filter((id) => !ids.has(id) && (held[id]?.sortDate ?? 0) >= end);
  for (const id of missing) if (!(yield* loadMissing(id))) return false;
  return true;
}

/** What the header's filter adds to the question. */
function* readFilter(): Saga<Pick<Variables, 'typeId' | 'notion' | 'role'>> {
  const filter = yield* select(selectors.filter);
  const { typeId, notion, role } = filter;
  return {
    ...(isFiltered(filter) && { typeId, notion: notion as Variables['notion'] }),
    role: (role || 'noRole') as Variables['role'],
  };
}

/** One page of the normal list. */
export function* loadPage(skip = selectors.skip(), limit = selectors.limit()): Saga<boolean> {
  const filter = yield* readFilter();
  return yield* loadList(
    yield* select(selectors.conversationsIds),
    { skip, limit, status: 'ACTIVE', priority: 0, ...filter },
    actions.addConversations,
  );
}

/** The conversations that stand above the others: those that the firm has fixed there, also without a message, and the pinned ones. */
export function* loadImportant(): Saga<boolean> {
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
