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
 * The parts of a history that are held. Nothing is missing inside `newest`, nor inside `island`, the history around a
 * message that the user jumped to, for as long as the two do not touch. `later` has come live after messages were
 * missed, and waits until those are there. `media` are the messages that carry media, wherever they stand.
 */
export type Part = 'newest' | 'island' | 'later' | 'media';

/** What is held of one conversation's messages. */
export type Room = {
  /** Oldest first. */
  ids: Readonly<Record<Part, SortedIds>>;
  /** The back end has more messages before the first one held. */
  hasOlder: { newest: boolean; island: boolean };
  /** Messages have been missed, and the newest ones not been loaded since. */
  isBehind: boolean;
  /** Edits and deletions may have been missed, and the held messages have not all been reloaded since. */
  isStale: boolean;
  /** The newest message before which surely nothing is missing; without a value all that is held, null for none of it. */
  certainUpTo?: ChatMessage | null;
  /** Nothing is missing among the media from this message on; null when that is all, and no value while it is not known. */
  mediaFrom?: ChatMessage | null;
};

/** Everything the messenger knows. The fields that last longer than the run are listed in `lifetimes.ts`. */
export type ConversationsState = {
  /** The conversation open in the room; "-1" after it has closed. */
  activeConversationId: string | null;
  /** Active and archived conversations and comment threads. */
  conversationsByIds: Readonly<Record<string, ChatConversation>>;
  /** A listed conversation stands in exactly one of these lists; each is ordered newest first. */
  conversationsIds: readonly string[];
  pinnedConversationsIds: readonly string[];
  fixedConversationsIds: readonly string[];
  archivedConversationsIds: readonly string[];
  commentIds: readonly string[];
  /** The regular list is loaded without a gap down to this `sortDate`. `isComplete`: the back end has nothing older. */
  listEnd: { sortDate: number; isComplete: boolean };
  messages: MessageMap;
  rooms: Readonly<Record<string, Room>>;
  /** The newest messages of each conversation, newest first: what a room shows before the network answers. */
  recentMessages: Readonly<Record<string, readonly ChatMessage[]>>;
  /** What this device has written and the back end has not returned yet, by client id. */
  unsentMessages: Readonly<Record<string, ChatMessage>>;
  /** What the user has deleted and the back end still has, by client id. */
  deletions: Readonly<Record<string, ChatMessage>>;
  drafts: Readonly<Record<string, Draft>>;
  /** The last deletions: a page that was written before one of them must not bring the message back. */
  deletedMessageIds: readonly string[];
  /**
   * Replaced each time live events may have been missed. Until it is settled, a message may have slipped through between
   * a page that was loaded and the first live event.
   */
  connection: { isSettled: boolean };
  /** The messages that were held when events were last missed, and that the back end has not sent again since. */
  unverifiedMessages: MessageMap;
  /** The ids of unverified messages that a search on the back end did not return: they may have been edited or deleted. */
  staleHits: Readonly<Record<string, true>>;
  /** Who is typing, by conversation. */
  typing: Readonly<Record<string, readonly string[]>>;
  /** By `typeId` followed by `role`. */
  dashboard: Readonly<Record<string, ConversationDashboardEntry>>;
  filter: ConversationFilter;
  /** Offered by the people picker. */
  conversationGroups: Readonly<Record<string, ConversationGroup>>;
  isFetching: boolean;
  /** -1: the search has brought its last page. */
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

/** For selectors that run at many changes: the same list while the same ids are in it. */
export const SAME_LIST = { memoizeOptions: { resultEqualityCheck: shallowEqual } };
