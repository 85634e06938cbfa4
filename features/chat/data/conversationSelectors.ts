import { createSelector } from 'reselect';
import { isArchived, nextSkip } from './listing';
import { type Part, type Root, SAME_LIST } from './conversationsState';
import { allMessages, getMessage } from './messageMap';
import { RoomEditor } from './RoomEditor';
import { compareMessages, isConfirmed, isNumbered, newestMessage, roomOf, shownPart } from './rooms';
import { lastIds, type SortedIds } from './sortedIds';
import type { ChatConversation, ChatMessage, Draft, MediaType, MessageParent } from './types';

const NOTHING: readonly never[] = [];
const ENTRY = /^(.*)_index(\d+)$/;

/** Each picture of a gallery can be shown as if it were a message of its own: "12_index0" is the first one of message 12. */
const galleries = new WeakMap<ChatMessage, readonly ChatMessage[]>();
function entriesOf(message: ChatMessage): readonly ChatMessage[] {
  const items = message.data.attachements;
  if (!items?.length) return message.data.attachement ? [message] : NOTHING;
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
  // The newest first, as everywhere: whoever goes back in time then finds a gallery in its own order.
  entries.reverse();
  galleries.set(message, entries);
  return entries;
}

function messageById({ conversations }: Root, id: string | number | null | undefined): ChatMessage | undefined {
  const message = getMessage(conversations.messages, String(id));
  if (message) return message;
  const [, galleryId, number] = ENTRY.exec(String(id)) ?? [];
  const gallery = galleryId && getMessage(conversations.messages, galleryId);
  return gallery ? entriesOf(gallery).at(-1 - Number(number)) : undefined;
}

const newestFirst = (ids: SortedIds) => ids.flat().reverse();
const idsOf = (part: (room: ReturnType<typeof roomOf>) => Part) => (state: Root, conversationId: string) => {
  const room = roomOf(state.conversations, conversationId);
  return room.ids[part(room)];
};

/** The ids in one part of a room that a page can be requested relative to, oldest first. */
function serverIds({ conversations }: Root, conversationId: string, part: Part): readonly string[] {
  const isAnchor = (message: ChatMessage) => message.received && isNumbered(message);
  return roomOf(conversations, conversationId)
    .ids[part].flat()
    .filter((id) => isAnchor(getMessage(conversations.messages, id)!));
}

const held = (state: Root, conversationId: string | null | undefined) =>
  state.conversations.conversationsByIds[conversationId ?? ''];
const conversations = (state: Root) => state.conversations.conversationsByIds;

export const selectors = {
  activeConversationId: (state: Root) => state.conversations.activeConversationId,
  /** An active conversation; nothing for an archived one. */
  conversationById(state: Root, conversationId: string | null | undefined): ChatConversation | undefined {
    const conversation = held(state, conversationId);
    return conversation && !isArchived(conversation) ? conversation : undefined;
  },
  conversationsIds: (state: Root) => state.conversations.conversationsIds,
  pinnedConversationsIds: (state: Root) => state.conversations.pinnedConversationsIds,
  fixedConversationsIds: (state: Root) => state.conversations.fixedConversationsIds,
  archivedConversationsIds: (state: Root) => state.conversations.archivedConversationsIds,
  archiveCount: (state: Root) => state.conversations.archivedConversationsIds.length,
  /** Newest first. For a component use `createMessageIdsSelector`, which keeps its result. */
  conversationMessagesIds: (state: Root, conversationId: string, _isArchived?: boolean): readonly string[] =>
    newestFirst(idsOf(shownPart)(state, conversationId)),
  newestMessage: (state: Root, conversationId: string) => newestMessage(state.conversations, conversationId),
  /** The newest one that is surely on the back end. */
  newestReceived: (state: Root, conversationId: string) =>
    newestMessage(state.conversations, conversationId, isConfirmed),
  /** The newest one that the room can show, without what this device is still sending. */
  newestReadable({ conversations: { messages, rooms } }: Root, conversationId: string): ChatMessage | undefined {
    const [id] = lastIds(rooms[conversationId]?.ids.newest ?? [], 1, (each) => getMessage(messages, each)!.received);
    return id === undefined ? undefined : getMessage(messages, id);
  },
  /** The ids of the oldest and the newest message of the back end that the room shows, and whether there are others beyond. */
  shownRange(state: Root, conversationId: string) {
    const room = roomOf(state.conversations, conversationId);
    const part = shownPart(room);
    const ids = serverIds(state, conversationId, part);
    return { first: ids[0], last: ids.at(-1), hasOlder: room.hasOlder[part], hasNewer: part === 'island' };
  },
  serverIds,
  isRoomStale: (state: Root, conversationId: string) => roomOf(state.conversations, conversationId).isStale,
  /** The newest message before which nothing is missing. */
  certainUpTo: (state: Root, conversationId: string) => new RoomEditor(state.conversations, conversationId).certain,
  connection: (state: Root) => state.conversations.connection,
  conversationsByIds: conversations,
  messages: (state: Root) => state.conversations.messages,
  /** False once the first message of the conversation is held. */
  hasOlderMessages(state: Root, conversationId: string) {
    const room = roomOf(state.conversations, conversationId);
    return room.hasOlder[shownPart(room)];
  },
  /** The room shows the history around an old message, or is still catching up. */
  hasNewerMessages(state: Root, conversationId: string) {
    const { ids } = roomOf(state.conversations, conversationId);
    return ids.island.length + ids.later.length > 0;
  },
  /** From this message on all media of the conversation are held; null when those are all there are. */
  mediaFrom: (state: Root, conversationId: string) => roomOf(state.conversations, conversationId).mediaFrom,
  messageById,
  /** A message as another one quotes it: with its present words where they are known, and not at all once it is deleted. */
  quotedMessage(state: Root, quoted: MessageParent): MessageParent | undefined {
    const held =
      messageById(state, quoted.messageId) ?? (quoted.backEndId ? messageById(state, quoted.backEndId) : undefined);
    if (held) return held;
    const isGone =
      (quoted.messageId && state.conversations.deletedMessageIds.includes(quoted.messageId)) ||
      state.conversations.deletions[quoted.backEndId ?? ''];
    return isGone ? undefined : quoted;
  },
  /** What has been deleted lately, newest first. */
  deletedMessageIds: (state: Root) => state.conversations.deletedMessageIds,
  staleHits: (state: Root) => state.conversations.staleHits,
  unsentMessages: (state: Root) => state.conversations.unsentMessages,
  /** A message of this device that the back end has not returned yet, by its client id. */
  unsentMessage: (state: Root, backEndId: string): ChatMessage | undefined =>
    state.conversations.unsentMessages[backEndId],
  /** Something is on its way, or has failed: only this device knows of it. */
  hasUnsentMessages: ({ conversations: { unsentMessages, deletions } }: Root) =>
    Object.keys(deletions).length > 0 ||
    Object.values(unsentMessages).some(({ isSending, resend }) => isSending || resend),
  /** Like `hasUnsentMessages`, without the refused ones: these go out by themselves. */
  hasPendingMessages: ({ conversations: { unsentMessages, deletions } }: Root) =>
    Object.keys(deletions).length > 0 || Object.values(unsentMessages).some(({ isSending }) => isSending),
  /** Whatever may need files of this device. */
  unsentContent: ({ conversations: { unsentMessages, drafts } }: Root) => [unsentMessages, drafts],
  /** In the order in which they were written. */
  messagesOnTheirWay: (state: Root): readonly ChatMessage[] =>
    Object.values(state.conversations.unsentMessages)
      .filter(({ isSending }) => isSending)
      .sort(compareMessages),
  /** The user has deleted them, and the back end does not know it yet. */
  messagesToDelete: (state: Root): readonly ChatMessage[] => Object.values(state.conversations.deletions),
  /** Who has an id of a message that was being sent finds it also after the back end has given it a number. */
  messageByEitherId(state: Root, conversationId: string, id: string): ChatMessage | undefined {
    const { messages, rooms, unsentMessages } = state.conversations;
    const isWanted = (each: string) => getMessage(messages, each)!.backEndId === id;
    const search = () => Object.values(rooms[conversationId]?.ids ?? {}).flatMap((ids) => lastIds(ids, 1, isWanted))[0];
    return messageById(state, id) ?? unsentMessages[id] ?? getMessage(messages, search() ?? '');
  },
  /** The held messages with a client id, in all conversations. It scans them all: only for events without a server id. */
  messagesByClientId: (state: Root, backEndId: string | null): readonly ChatMessage[] =>
    allMessages(state.conversations.messages).filter((message) => message.backEndId === backEndId),
  /** Every held message, and every picture of a gallery, by id. For one message use `createMessageByIdSelector`. */
  messagesByIds: createSelector(
    [(state: Root) => state.conversations.messages],
    (messages): Readonly<Record<string, ChatMessage>> =>
      Object.fromEntries(
        allMessages(messages).flatMap((message) =>
          [message, ...entriesOf(message)].map((entry) => [entry.messageId, entry]),
        ),
      ),
  ),
  /** What the composer held when the user left it, also of a conversation that is not loaded. */
  draft: (state: Root, conversationId: string): Draft | undefined => state.conversations.drafts[conversationId],
  conversationActions: (state: Root, conversationId: string, _isArchived?: boolean) =>
    held(state, conversationId)?.actions,
  dashboard: (state: Root) => state.conversations.dashboard,
  filter: (state: Root) => state.conversations.filter,
  /** The offset of the regular list's next page. */
  nextSkip: (state: Root) => nextSkip(state.conversations),
  isListComplete: (state: Root) => state.conversations.listEnd.isComplete,
  /** The first row of a list page. */
  skip: () => 0,
  /** The rows of a list page. */
  limit: () => 75,
  isFetching: (state: Root) => state.conversations.isFetching,
  /** Newest first. */
  conversationGroups: createSelector([(state: Root) => state.conversations.conversationGroups], (groups) =>
    Object.values(groups).sort((one, other) => other.lastMessage.date - one.lastMessage.date),
  ),
  isLoadingSearch: (state: Root) => state.conversations.isLoadingSearch,
};

/** A conversation wherever it is, active or archived. */
export const getConversationByIdSelector = () => held;

/** Who is typing. */
export const createIsTypingSelector =
  () =>
  (state: Root, conversationId: string): readonly string[] =>
    state.conversations.typing[conversationId] ?? NOTHING;

/** What the picker offers first: everything but the fixed conversations, comment threads and the assistant, newest first. */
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

/** The messages that the room shows, newest first, without a hole between them. */
export const createMessageIdsSelector = () =>
  createSelector([idsOf(shownPart)], (ids): readonly string[] => (ids.length > 0 ? newestFirst(ids) : NOTHING));

export const createMessageByIdSelector = () => messageById;

/** Pictures, videos, files and recordings of a conversation, newest first; each picture of a gallery has an id of its own. */
export const createAttachementIdsSelector = () =>
  createSelector(
    [idsOf(() => 'media'), (state: Root) => state.conversations.messages],
    (ids, messages): readonly string[] =>
      ids.length > 0
        ? newestFirst(ids).flatMap((id) => entriesOf(getMessage(messages, id)!).map((entry) => entry.messageId))
        : NOTHING,
    SAME_LIST,
  );
