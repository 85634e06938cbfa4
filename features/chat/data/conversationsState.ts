import { shallowEqual } from 'react-redux';
import type { createReducer } from '@/src/core/slice';
import { type MessageMap, NO_MESSAGES } from './messageMap';
import type { SortedIds } from './sortedIds';
import type {
  ChatConversation,
  ChatMessage,
  ConversationDashboardEntry,
  ConversationFilter,
  ConversationGroup,
  Draft,
} from './types';

/** The names of the lists that hold a conversation's cached messages. */
export type Segment =
  /** The most recent messages, without gaps. */
  | 'newest'
  /** The messages around an old message that the user jumped to, e.g. from a search result. */
  | 'island'
  /** New messages that stay hidden until the messages before them have loaded, e.g. after a reconnect. */
  | 'later'
  /** All cached messages that have attachments. */
  | 'media';

/** The cached history of one conversation. */
export type Room = {
  /** The ids of the cached messages, by list name. Each list is sorted oldest first. */
  ids: Readonly<Record<Segment, SortedIds>>;
  /** For each list, whether the server has older messages. `island`: the messages around an old one. */
  hasOlder: { newest: boolean; island: boolean };
  /** True after a reconnect or restart, until the app has checked for missed messages. */
  isBehind: boolean;
  /** True after a reconnect or restart, until the app has checked for missed edits and deletions. */
  isStale: boolean;
  /** The cached history may have gaps after this message. Undefined: no gaps. Null: gaps are possible everywhere. */
  certainUpTo?: ChatMessage | null;
  /** The next page of attachments starts before this message. Null: no more pages. Undefined: start at the newest. */
  mediaFrom?: ChatMessage | null;
};

/** The chat state. `lifetimes.ts` lists the fields that are persisted. */
export type ConversationsState = {
  /** The id of the open conversation; "-1" after its screen has closed. */
  activeConversationId: string | null;
  /** All cached conversations, including archived conversations and comment threads. */
  conversationsByIds: Readonly<Record<string, ChatConversation>>;
  /** The regular conversations (not pinned, fixed or archived), newest first. */
  conversationsIds: readonly string[];
  pinnedConversationsIds: readonly string[];
  fixedConversationsIds: readonly string[];
  archivedConversationsIds: readonly string[];
  commentIds: readonly string[];
  /** How far back the conversation list is loaded. `isComplete`: the server has no older conversations. */
  listEnd: { sortDate: number; isComplete: boolean };
  messages: MessageMap;
  rooms: Readonly<Record<string, Room>>;
  /** Each conversation's newest messages, newest first. Persisted, so that a room opens without waiting. */
  recentMessages: Readonly<Record<string, readonly ChatMessage[]>>;
  /** Messages that the user sent or edited on this device, until the server returns them. Keyed by `backEndId`. */
  unsentMessages: Readonly<Record<string, ChatMessage>>;
  /** Messages that the user deleted and the server has not deleted yet. Keyed by `backEndId`. */
  deletions: Readonly<Record<string, ChatMessage>>;
  drafts: Readonly<Record<string, Draft>>;
  /** Ids of recently deleted messages, so that a stale response cannot bring those messages back. */
  deletedMessageIds: readonly string[];
  /** The WebSocket connection. Each reconnect replaces this object: sagas compare objects to detect a reconnect. */
  connection: {
    /** Counts the reconnects. */
    number: number;
    /** True once all chat subscriptions are active. */
    isSettled: boolean;
  };
  /** Messages cached before the last disconnection and not reloaded since. Edits or deletions may be missing. */
  unverifiedMessages: MessageMap;
  /** Cached messages that match a search but are missing from the server's results: probably edited or deleted. */
  staleHits: Readonly<Record<string, true>>;
  /** Ids of the users who are typing, by conversation id. */
  typing: Readonly<Record<string, readonly string[]>>;
  /** The filters above the conversation list, with conversation counts. Each key is `typeId` followed by `role`. */
  dashboard: Readonly<Record<string, ConversationDashboardEntry>>;
  filter: ConversationFilter;
  /** The group conversations that the user can pick as recipients. */
  conversationGroups: Readonly<Record<string, ConversationGroup>>;
  isFetching: boolean;
  /** Whether a message search is loading; -1 once its last page has loaded. */
  isLoadingSearch: boolean | -1;
};

export const initialState: ConversationsState = {
  activeConversationId: null,
  conversationsByIds: {},
  conversationsIds: [],
  pinnedConversationsIds: [],
  fixedConversationsIds: [],
  archivedConversationsIds: [],
  commentIds: [],
  listEnd: { sortDate: Infinity, isComplete: false },
  messages: NO_MESSAGES,
  rooms: {},
  recentMessages: {},
  unsentMessages: {},
  deletions: {},
  drafts: {},
  deletedMessageIds: [],
  connection: { number: 0, isSettled: false },
  unverifiedMessages: NO_MESSAGES,
  staleHits: {},
  typing: {},
  dashboard: { 0: { type: 'all_conversations', typeId: '0' } },
  filter: { typeId: '0', notion: '' },
  conversationGroups: {},
  isFetching: false,
  isLoadingSearch: false,
};

export type Root = { conversations: ConversationsState };
export type On = Parameters<Parameters<typeof createReducer<ConversationsState>>[1]>[0];

/** Selector options that avoid a re-render: a new array with the same items is replaced by the previous array. */
export const SHALLOW_EQUAL_RESULT = { memoizeOptions: { resultEqualityCheck: shallowEqual } };
