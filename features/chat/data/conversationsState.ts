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

/**
 * A segment is one of the four lists of message ids that make up a conversation's cached history:
 * - `newest`: the most recent messages, without gaps.
 * - `island`: the messages around one that the user jumped to, without gaps. Merged into `newest` once they overlap.
 * - `later`: live messages received after events were missed. Hidden until the gap before them is loaded.
 * - `media`: all cached messages with attachments.
 */
export type Segment = 'newest' | 'island' | 'later' | 'media';

/** The cached history of one conversation. */
export type Room = {
  /** The message ids in each of the four lists described at `Segment`, oldest first. */
  ids: Readonly<Record<Segment, SortedIds>>;
  /** Whether the server has messages older than the oldest cached one. */
  hasOlder: { newest: boolean; island: boolean };
  /** Live events may have been missed, and the conversation's newest messages have not been reloaded since. */
  isBehind: boolean;
  /** Edits and deletions may have been missed, and the cached messages have not all been reloaded since. */
  isStale: boolean;
  /**
   * The message up to which the cached history is known to have no gaps. Undefined: all of it is complete. Null: no
   * part is known to be.
   */
  certainUpTo?: ChatMessage | null;
  /**
   * The pagination cursor for attachments: all those newer than this message are cached. Null: there are no older ones.
   * Undefined: not known yet.
   */
  mediaFrom?: ChatMessage | null;
};

/** The chat state. `lifetimes.ts` lists the fields that are persisted. */
export type ConversationsState = {
  /** The id of the open conversation; "-1" after its screen has closed. */
  activeConversationId: string | null;
  /** Active and archived conversations and comment threads. */
  conversationsByIds: Readonly<Record<string, ChatConversation>>;
  /**
   * Conversation ids for the regular list. A conversation is in at most one of this and the next four lists, each
   * sorted newest first.
   */
  conversationsIds: readonly string[];
  pinnedConversationsIds: readonly string[];
  fixedConversationsIds: readonly string[];
  archivedConversationsIds: readonly string[];
  commentIds: readonly string[];
  /** How far the regular (unpinned, unarchived) list is loaded: down to `sortDate`, or entirely if `isComplete`. */
  listEnd: { sortDate: number; isComplete: boolean };
  messages: MessageMap;
  rooms: Readonly<Record<string, Room>>;
  /**
   * The newest messages of each conversation, newest first. Persisted, so a room renders before the server responds.
   */
  recentMessages: Readonly<Record<string, readonly ChatMessage[]>>;
  /** Outgoing messages that the server has not returned yet, by client id. */
  unsentMessages: Readonly<Record<string, ChatMessage>>;
  /** Messages that the user deleted and the server has not deleted yet, by client id. */
  deletions: Readonly<Record<string, ChatMessage>>;
  drafts: Readonly<Record<string, Draft>>;
  /** Ids of recently deleted messages, so that a stale response cannot bring those messages back. */
  deletedMessageIds: readonly string[];
  /**
   * `isSettled` is true once all chat subscriptions are active. A disconnection replaces this object, so sagas can
   * detect one by comparing references.
   */
  connection: { isSettled: boolean };
  /**
   * Messages that were cached before the last disconnection and have not been reloaded since. They may have been edited
   * or deleted meanwhile.
   */
  unverifiedMessages: MessageMap;
  /**
   * Ids of cached messages that match a search on the device but are missing from the server's results. They may have
   * been edited or deleted while disconnected.
   */
  staleHits: Readonly<Record<string, true>>;
  /** Ids of the users who are typing, by conversation id. */
  typing: Readonly<Record<string, readonly string[]>>;
  /** The filters above the conversation list, each with its conversation count, keyed by `typeId` plus `role`. */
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
  connection: { isSettled: false },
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

/** Options for selectors that recompute often: return the previous array when its ids are unchanged. */
export const STABLE_ARRAY = { memoizeOptions: { resultEqualityCheck: shallowEqual } };
