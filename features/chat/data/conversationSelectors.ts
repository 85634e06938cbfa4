import { createSelector } from 'reselect';
import { isArchived, nextSkip } from './listing';
import { type Segment, type Root, SHALLOW_EQUAL_RESULT } from './conversationsState';
import { allMessages, getMessage } from './messageMap';
import { RoomEditor } from './RoomEditor';
import { compareMessages, isConfirmed, hasServerId, newestMessage, roomOf, visibleSegment } from './rooms';
import { lastIds, type SortedIds } from './sortedIds';
import type { ChatConversation, ChatMessage, Draft, MediaType, MessageParent } from './types';

const EMPTY_LIST: readonly never[] = [];
const ENTRY = /^(.*)_index(\d+)$/;

/** Messages with several images, split into one item per image. "12_index0" is the first image of message 12. */
const galleries = new WeakMap<ChatMessage, readonly ChatMessage[]>();
function splitByAttachment(message: ChatMessage): readonly ChatMessage[] {
  const items = message.data.attachements;
  if (!items?.length) return message.data.attachement ? [message] : EMPTY_LIST;
  const known = galleries.get(message);
  if (known) return known;
  const entries = items.map((item, index) => {
    const suffix = `_index${index}`;
    const type = (item.type ?? item.payload?.type ?? message.data.type) as MediaType;
    return {
      ...message,
      messageId: message.messageId + suffix,
      backEndId: message.backEndId && message.backEndId + suffix,
      attachement: { ...item, type },
    };
  });
  // Message lists start with the newest message, so list a message's images in reverse order too.
  entries.reverse();
  galleries.set(message, entries);
  return entries;
}

function messageById({ conversations }: Root, id: string | number | null | undefined): ChatMessage | undefined {
  const message = getMessage(conversations.messages, String(id));
  if (message) return message;
  const [, galleryId, number] = ENTRY.exec(String(id)) ?? [];
  const gallery = galleryId && getMessage(conversations.messages, galleryId);
  return gallery ? splitByAttachment(gallery).at(-1 - Number(number)) : undefined;
}

const newestFirst = (ids: SortedIds) => ids.flat().reverse();
const idsOf = (segment: (room: ReturnType<typeof roomOf>) => Segment) => (state: Root, conversationId: string) => {
  const room = roomOf(state.conversations, conversationId);
  return room.ids[segment(room)];
};

/** The ids of the cached messages that came from the server, oldest first. Used to request the next page. */
function serverIds({ conversations }: Root, conversationId: string, segment: Segment): readonly string[] {
  const isAnchor = (message: ChatMessage) => message.received && hasServerId(message);
  return roomOf(conversations, conversationId)
    .ids[segment].flat()
    .filter((id) => isAnchor(getMessage(conversations.messages, id)!));
}

/** Selects a conversation by id, whether active or archived. */
export const findConversation = (state: Root, conversationId: string | null | undefined) =>
  state.conversations.conversationsByIds[conversationId ?? ''];
const conversations = (state: Root) => state.conversations.conversationsByIds;

export const selectors = {
  activeConversationId: (state: Root) => state.conversations.activeConversationId,
  /** Selects an active conversation by id; undefined for an archived one. */
  conversationById(state: Root, conversationId: string | null | undefined): ChatConversation | undefined {
    const conversation = findConversation(state, conversationId);
    return conversation && !isArchived(conversation) ? conversation : undefined;
  },
  conversationsIds: (state: Root) => state.conversations.conversationsIds,
  pinnedConversationsIds: (state: Root) => state.conversations.pinnedConversationsIds,
  fixedConversationsIds: (state: Root) => state.conversations.fixedConversationsIds,
  archivedConversationsIds: (state: Root) => state.conversations.archivedConversationsIds,
  archiveCount: (state: Root) => state.conversations.archivedConversationsIds.length,
  /** A conversation's message ids, newest first. In components, use the memoized `createMessageIdsSelector` instead. */
  conversationMessagesIds: (state: Root, conversationId: string, _isArchived?: boolean): readonly string[] =>
    newestFirst(idsOf(visibleSegment)(state, conversationId)),
  newestMessage: (state: Root, conversationId: string) => newestMessage(state.conversations, conversationId),
  /** The newest message that the server has confirmed. */
  newestReceived: (state: Root, conversationId: string) =>
    newestMessage(state.conversations, conversationId, isConfirmed),
  /** The newest message from the server that the room can show. Messages in `later` are still hidden. */
  newestReadable({ conversations: { messages, rooms } }: Root, conversationId: string): ChatMessage | undefined {
    const [id] = lastIds(rooms[conversationId]?.ids.newest ?? [], 1, (each) => getMessage(messages, each)!.received);
    return id === undefined ? undefined : getMessage(messages, id);
  },
  /** The oldest and newest server message ids that the room shows, and whether more exist on either side. */
  shownRange(state: Root, conversationId: string) {
    const room = roomOf(state.conversations, conversationId);
    const segment = visibleSegment(room);
    const ids = serverIds(state, conversationId, segment);
    return { first: ids[0], last: ids.at(-1), hasOlder: room.hasOlder[segment], hasNewer: segment === 'island' };
  },
  serverIds,
  isRoomStale: (state: Root, conversationId: string) => roomOf(state.conversations, conversationId).isStale,
  /** The cached history may have gaps after this message. Null if gaps are possible everywhere. */
  certainUpTo: (state: Root, conversationId: string) =>
    new RoomEditor(state.conversations, conversationId).lastContiguous,
  connection: (state: Root) => state.conversations.connection,
  conversationsByIds: conversations,
  messages: (state: Root) => state.conversations.messages,
  /** Whether there are older messages to load when the user scrolls up. */
  hasOlderMessages(state: Root, conversationId: string) {
    const room = roomOf(state.conversations, conversationId);
    return room.hasOlder[visibleSegment(room)];
  },
  /** True while the room does not show the newest messages, e.g. after a jump to an old message. */
  hasNewerMessages(state: Root, conversationId: string) {
    const { ids } = roomOf(state.conversations, conversationId);
    return ids.island.length + ids.later.length > 0;
  },
  /** The next page of attachments starts before this message. Null if there are no older attachments. */
  mediaFrom: (state: Root, conversationId: string) => roomOf(state.conversations, conversationId).mediaFrom,
  messageById,
  /** The message that a reply quotes, with its current text if cached. Undefined once it is deleted. */
  quotedMessage(state: Root, quoted: MessageParent): MessageParent | undefined {
    const held =
      messageById(state, quoted.messageId) ?? (quoted.backEndId ? messageById(state, quoted.backEndId) : undefined);
    if (held) return held;
    const isGone =
      (quoted.messageId && state.conversations.deletedMessageIds.includes(quoted.messageId)) ||
      state.conversations.deletions[quoted.backEndId ?? ''];
    return isGone ? undefined : quoted;
  },
  /** Ids of recently deleted messages, newest first. */
  deletedMessageIds: (state: Root) => state.conversations.deletedMessageIds,
  staleHits: (state: Root) => state.conversations.staleHits,
  unsentMessages: (state: Root) => state.conversations.unsentMessages,
  /** Selects an unsent message. Despite the name, `backEndId` is an id that this device chose. */
  unsentMessage: (state: Root, backEndId: string): ChatMessage | undefined =>
    state.conversations.unsentMessages[backEndId],
  /** True while a send or deletion is pending, or a send has failed. */
  hasUnsentMessages: ({ conversations: { unsentMessages, deletions } }: Root) =>
    Object.keys(deletions).length > 0 ||
    Object.values(unsentMessages).some(({ isSending, resend }) => isSending || resend),
  /** True while a send or deletion is pending. Ignores messages that the server has rejected. */
  hasPendingMessages: ({ conversations: { unsentMessages, deletions } }: Root, conversationId?: string) =>
    [...Object.values(deletions), ...Object.values(unsentMessages).filter(({ isSending }) => isSending)].some(
      (message) => !conversationId || message.conversationId === conversationId,
    ),
  /** Messages that are still being sent, oldest first. */
  sendingMessages: (state: Root): readonly ChatMessage[] =>
    Object.values(state.conversations.unsentMessages)
      .filter(({ isSending }) => isSending)
      .sort(compareMessages),
  /** Messages that the user deleted and the server has not deleted yet. */
  messagesToDelete: (state: Root): readonly ChatMessage[] => Object.values(state.conversations.deletions),
  /** Finds a message by its server id, or by the id that the sending device chose. */
  messageByEitherId(state: Root, conversationId: string, id: string): ChatMessage | undefined {
    const { messages, rooms, unsentMessages } = state.conversations;
    const isWanted = (each: string) => getMessage(messages, each)!.backEndId === id;
    const search = () => Object.values(rooms[conversationId]?.ids ?? {}).flatMap((ids) => lastIds(ids, 1, isWanted))[0];
    return messageById(state, id) ?? unsentMessages[id] ?? getMessage(messages, search() ?? '');
  },
  /** Finds messages by the id that the sending device chose (`backEndId`). Slow: searches all cached messages. */
  messagesByClientId: (state: Root, backEndId: string | null): readonly ChatMessage[] =>
    allMessages(state.conversations.messages).filter((message) => message.backEndId === backEndId),
  /** All cached messages by id. If a message has several images, each image also has an entry, e.g. "12_index0". */
  messagesByIds: createSelector(
    [(state: Root) => state.conversations.messages],
    (messages): Readonly<Record<string, ChatMessage>> =>
      Object.fromEntries(
        allMessages(messages).flatMap((message) =>
          [message, ...splitByAttachment(message)].map((entry) => [entry.messageId, entry]),
        ),
      ),
  ),
  /** The composer's draft. Available even when the conversation is not loaded. */
  draft: (state: Root, conversationId: string): Draft | undefined => state.conversations.drafts[conversationId],
  conversationActions: (state: Root, conversationId: string, _isArchived?: boolean) =>
    findConversation(state, conversationId)?.actions,
  dashboard: (state: Root) => state.conversations.dashboard,
  filter: (state: Root) => state.conversations.filter,
  /** The offset of the next page of regular (unpinned, unarchived) conversations. */
  nextSkip: (state: Root) => nextSkip(state.conversations),
  isListComplete: (state: Root) => state.conversations.listEnd.isComplete,
  /** The offset of the conversation list's first page. */
  skip: () => 0,
  /** Conversations per list page. */
  limit: () => 75,
  isFetching: (state: Root) => state.conversations.isFetching,
  /** The group conversations that the user can pick as recipients, most recently active first. */
  conversationGroups: createSelector([(state: Root) => state.conversations.conversationGroups], (groups) =>
    Object.values(groups).sort((one, other) => other.lastMessage.date - one.lastMessage.date),
  ),
  isLoadingSearch: (state: Root) => state.conversations.isLoadingSearch,
};

/** Unused. */
export const getConversationByIdSelector = () => findConversation;

/** Selects the ids of the users who are typing in a conversation. */
export const createIsTypingSelector =
  () =>
  (state: Root, conversationId: string): readonly string[] =>
    state.conversations.typing[conversationId] ?? EMPTY_LIST;

/** Recent conversations to suggest as recipients, newest first. Omits e.g. comments and the assistant bot. */
export const conversationRecentSelector = () =>
  createSelector([conversations, selectors.fixedConversationsIds], (all, fixed) =>
    Object.values(all)
      .filter(
        (conversation) =>
          !isArchived(conversation) &&
          !['ASK', 'COMMENT'].includes(conversation.type) &&
          !fixed.includes(conversation.conversationId),
      )
      .sort((one, other) => other.sortDate - one.sortDate),
  );

/** Selects the ids of the messages to show in the room, newest first. */
export const createMessageIdsSelector = () =>
  createSelector([idsOf(visibleSegment)], (ids): readonly string[] => (ids.length > 0 ? newestFirst(ids) : EMPTY_LIST));

export const createMessageByIdSelector = () => messageById;

/** Selects one id for each attachment, newest first, e.g. "12_index0" for the first image of message 12. */
export const createAttachementIdsSelector = () =>
  createSelector(
    [idsOf(() => 'media'), (state: Root) => state.conversations.messages],
    (ids, messages): readonly string[] =>
      ids.length > 0
        ? newestFirst(ids).flatMap((id) => splitByAttachment(getMessage(messages, id)!).map((entry) => entry.messageId))
        : EMPTY_LIST,
    SHALLOW_EQUAL_RESULT,
  );
