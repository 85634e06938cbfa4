import { createSelector } from 'reselect';
import { foldText } from '@/src/core/foldText';
import { getFullName } from '@/src/core/getFullName';
import { without } from '@/src/core/objects';
import { action } from '@/src/core/slice';
import { isArchived } from './listing';
import { type ConversationsState, type On, type Root, SHALLOW_EQUAL_RESULT } from './conversationsState';
import { allMessages, getMessage, type MessageMap, removeMessage } from './messageMap';
import { compareMessages } from './rooms';
import type { ChatConversation, ChatMessage } from './types';

/** Search results per page. */
export const SEARCH_PAGE_SIZE = 50;
/** The key of the message search's loading state. */
export const SEARCH_REQUEST = 'search messages';

export const searchActions = {
  requestSearchMessages: action('search messages', (search: string, skip: number, conversationId?: string) => ({
    search,
    skip,
    conversationId,
  })),
  /** Dispatched after a page of search results is stored. */
  searchAnswered: action('message search answered', (search: string, conversationId?: string) => ({
    search,
    conversationId,
  })),
  setLoadingSearch: action('set loading search', (value: boolean | -1 = true) => ({ value })),
  /** Opens the room at a message. `params` are added to the route params. */
  requestGoToMessage: action(
    'go to message',
    (messageId: string, conversationId: string, params: Readonly<Record<string, unknown>> = {}) => ({
      messageId,
      conversationId,
      params,
    }),
  ),
};

export function handleSearchActions(on: On) {
  on(searchActions.requestSearchMessages, (state) => ({ ...state, isLoadingSearch: true }));
  on(searchActions.setLoadingSearch, (state, { value }) => ({ ...state, isLoadingSearch: value }));
  on(searchActions.searchAnswered, (state, { search, conversationId }) => {
    const missing = findHits(state.unverifiedMessages, state.conversationsByIds, search, conversationId)?.filter(
      ({ received }) => received,
    );
    if (!missing?.length) return state;
    return {
      ...state,
      staleHits: {
        ...state.staleHits,
        ...Object.fromEntries(missing.map(({ messageId }) => [messageId, true] as const)),
      },
    };
  });
}

/** Marks messages as up to date, because the server has just returned them. */
export function markVerified(state: ConversationsState, messages: readonly ChatMessage[]): ConversationsState {
  let { unverifiedMessages, staleHits } = state;
  for (const { messageId, received } of messages) {
    if (!received) continue;
    if (getMessage(unverifiedMessages, messageId)) unverifiedMessages = removeMessage(unverifiedMessages, messageId);
    if (staleHits[messageId] === true) staleHits = without(staleHits, messageId);
  }
  return unverifiedMessages === state.unverifiedMessages && staleHits === state.staleHits
    ? state
    : { ...state, unverifiedMessages, staleHits };
}

const toLowerCase = (text: string) => text.toLowerCase();

/** Builds a test for texts that contain the query. Undefined for a query of fewer than three characters. */
function matcher(query: string, normalize = toLowerCase): ((text: string | null | undefined) => boolean) | undefined {
  if (query.length <= 2) return undefined;
  const wanted = normalize(query.trim());
  return (text) => Boolean(text && normalize(text).includes(wanted));
}

const EMPTY_LIST: readonly never[] = [];
const queryOf = (_state: Root, query: string) => query;
const conversationsOf = (state: Root) => state.conversations.conversationsByIds;

/** Selects the active conversations whose title, description or members match the query, newest first. */
export const createSearchConversationSelector = () =>
  createSelector([conversationsOf, queryOf], (conversations, query): readonly ChatConversation[] => {
    const matches = matcher(query, foldText);
    if (!matches) return EMPTY_LIST;
    return Object.values(conversations)
      .filter((conversation) => !isArchived(conversation))
      .filter(
        ({ title, description, users }) =>
          matches(title) || matches(description) || users?.some((user) => matches(getFullName(user))),
      )
      .sort((one, other) => other.sortDate - one.sortDate);
  });

export const createSearchConversationIdsSelector = () =>
  createSelector(
    [createSearchConversationSelector()],
    (conversations): readonly string[] => conversations.map(({ conversationId }) => conversationId),
    SHALLOW_EQUAL_RESULT,
  );

const isPlainText = ({ type, data }: ChatMessage) =>
  type === 'TEXT' && !data.reference && !data.attachement && !data.attachements;

/** Searches `messages`, or just the conversation whose id is `only`. Undefined if the query is too short. */
function findHits(
  messages: MessageMap,
  conversations: ConversationsState['conversationsByIds'],
  query: string,
  only?: string,
) {
  const matches = matcher(query);
  const isSearched = ({ conversationId }: ChatMessage) =>
    (!only || conversationId === only) && !(conversations[conversationId] && isArchived(conversations[conversationId]));
  return (
    matches &&
    allMessages(messages).filter((message) => isSearched(message) && isPlainText(message) && matches(message.data.text))
  );
}

/** Selects the ids of cached text messages that match the query, newest first; null if the query is too short. */
export const createSearchMessagesIdsSelector = () =>
  createSelector(
    [
      (state: Root) => state.conversations.messages,
      (state: Root) => state.conversations.staleHits,
      conversationsOf,
      queryOf,
      (_state: Root, _query: string, conversationId?: string) => conversationId,
    ],
    (messages, staleHits, conversations, query, only): readonly string[] | null =>
      findHits(messages, conversations, query, only)
        ?.filter(({ messageId }) => staleHits[messageId] !== true)
        .sort((one, other) => other.sortDate - one.sortDate || compareMessages(one, other))
        .map(({ messageId }) => messageId) ?? null,
    SHALLOW_EQUAL_RESULT,
  );

/** Whether any search result was cached before the last disconnection, and may have been edited or deleted since. */
export const hasUnverifiedHits = ({ conversations }: Root, ids: readonly string[]) =>
  ids.some((id) => getMessage(conversations.unverifiedMessages, id)?.received);
