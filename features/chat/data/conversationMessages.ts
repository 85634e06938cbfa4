import { restored } from '@/src/core/signals';
import { action } from '@/src/core/slice';
import { actions as app } from '@/src/state/app';
import { checkForMissedMessages, mergePage } from './mergePage';
import { updateConversation } from './listing';
import { without } from '@/src/core/objects';
import { type ConversationsState, type On } from './conversationsState';
import { allMessages, getMessage, NO_MESSAGES } from './messageMap';
import { markVerified } from './messageSearch';
import { RoomEditor, updateRoomMessages } from './RoomEditor';
import {
  clientId,
  compareMessages,
  isDeleted,
  hasServerId,
  isOnServer,
  isSameMessage,
  newestMessage,
  type Page,
} from './rooms';
import { withUploadedUrl, markSent } from './sendProgress';
import type { ChatConversation, ChatMessage, LastMessage } from './types';
import { messageArrived, serverIdAssigned, messageRemoved, readUpTo } from './unread';

export const messageActions = {
  /** Stores a message that arrived over the WebSocket, or that this device is sending. */
  addIncomingMessage: action('add incoming message', (message: ChatMessage) => ({ message })),
  /** Stores messages from the server. `page` says where they belong in the room. Search results have no `page`. */
  addMessages: action(
    'add messages',
    (conversationId: string | undefined, messages: readonly ChatMessage[], page?: Page) => ({
      conversationId,
      messages,
      page,
    }),
  ),
  /** Stores a page of messages that have attachments: the newest page, or the page older than `before`. */
  mediaLoaded: action(
    'media loaded',
    (conversationId: string, messages: readonly ChatMessage[], before?: ChatMessage) => ({
      conversationId,
      messages,
      before,
    }),
  ),
  /** Checks for missed messages by comparing the server's newest message ids with the cached messages. */
  newestIdsLoaded: action(
    'newest message ids loaded',
    (conversations: readonly Pick<ChatConversation, 'conversationId' | 'lastMessagesId'>[], isSettled: boolean) => ({
      conversations,
      isSettled,
    }),
  ),
  deleteMessage: action(
    'delete message from store',
    (conversationId: string | undefined, messageId: string | number, refId?: string) => ({
      conversationId,
      messageId: String(messageId),
      refId,
    }),
  ),
  /** Removes a message optimistically, before the server confirms the deletion. */
  deletionBegun: action('deletion begun', (message: ChatMessage) => ({ message })),
  /** Restores a message whose deletion the server rejected. */
  deletionFailed: action('deletion failed', (backEndId: string) => ({ backEndId })),
  /** The server confirmed that a message was deleted, on this or any other device. */
  messageDeleted: action('message deleted', (messageId: string, backEndId: string | null) => ({
    messageId,
    backEndId,
  })),
  /** Replaces the temporary id that the sending device chose (`backEndId`) with the server's id. */
  updateMessageId: action('update message id', (conversationId: string, messageId: string, backEndId: string) => ({
    conversationId,
    messageId,
    backEndId,
  })),
  /** Records the server URL of an uploaded attachment of a pending message. */
  mediaStored: action('media stored', (backEndId: string, localUri: string, storedUrl: string) => ({
    backEndId,
    localUri,
    storedUrl,
  })),
  /** The server confirmed a message's edited text. */
  textArrived: action('text arrived', (backEndId: string, text: string) => ({ backEndId, text })),
  requestReadMessage: action(
    'request read message',
    (conversationId: string, forceRead: boolean = false, messageId?: string) => ({
      conversationId,
      forceRead,
      messageId,
    }),
  ),
  readMessage: action('read message', (conversationId: string, messageId: string) => ({ conversationId, messageId })),
  setMessagePriority: action('star message in store', (messageId: string, priority: number) => ({
    messageId,
    priority,
  })),
  requestArchiveRead: action('archive read message', (conversationId: string) => ({ conversationId })),
  fetchAttachementsMessages: action('fetch older attachments', (conversationId: string, messageId?: string) => ({
    conversationId,
    messageId,
  })),
  getReadDate: action('get read date', (messageId: string, conversationId: string, backEndId: string | null) => ({
    messageId,
    conversationId,
    backEndId,
  })),
  setReadDate: action('set read date', (readDate: Partial<ChatMessage>, messageId: string) => ({
    readDate,
    messageId,
  })),
  /** An attempt to send a message has ended. `value` is true when it failed and the user can resend the message. */
  setResend: action('set resend', (backEndId: string, value: boolean) => ({ backEndId, value })),
  cropMessages: action('crop messages', (conversationId: string, amount: number) => ({ conversationId, amount })),
  /** Switches from the history around an old message back to the newest messages. */
  showNewestMessages: action('show newest messages', (conversationId: string) => ({ conversationId })),
  /** Dispatched after a reconnect or restart: every cached conversation may lack messages, edits and deletions. */
  eventsMissed: action('live events may have been missed'),
  /** The messages of a conversation were reloaded after a reconnect, so they are up to date again. */
  staleMessagesReloaded: action('room renewed', (conversationId: string) => ({ conversationId })),
  /** Dispatched once all chat subscriptions are active: no message is missed until the next disconnection. */
  connectionSettled: action('live connection has settled'),
};

/** The number of deleted messages to remember, so that a late response cannot bring them back. */
const REMEMBERED_DELETIONS = 200;

const hasId = (message: LastMessage | null | undefined, ids: readonly (string | null)[]) =>
  Boolean(message) && ids.includes(message!.messageId);

/** Replaces temporary message ids with server ids in a conversation's `lastMessage` and `lastMessagesId`. */
function applyServerIds(
  state: ConversationsState,
  conversationId: string,
  messages: readonly ChatMessage[],
): ConversationsState {
  const listed = state.conversationsByIds[conversationId]?.lastMessagesId ?? [];
  return messages
    .filter((message) => hasServerId(message) && listed.includes(message.backEndId ?? ''))
    .reduce(
      (before, message) =>
        updateConversation(before, conversationId, (conversation) => ({
          ...serverIdAssigned(conversation, clientId(message), message.messageId),
          ...(isSameMessage(conversation.lastMessage, message) && { lastMessage: message }),
        })),
      state,
    );
}

/** Finds the pending message that links to the same object, such as a poll, as a received message. */
function pendingReference(
  { unsentMessages }: ConversationsState,
  { received, reference, conversationId, user }: ChatMessage,
) {
  if (!received || !reference) return undefined;
  const isSent = (pending: ChatMessage) =>
    pending.isSending && pending.conversationId === conversationId && pending.user?.userId === user?.userId;
  return Object.values(unsentMessages).find(
    (pending) => isSent(pending) && !hasServerId(pending) && pending.reference?.refId === reference.refId,
  );
}

function receive(state: ConversationsState, message: ChatMessage): ConversationsState {
  const { conversationId, messageId } = message;
  const id = clientId(message);
  if (isSameMessage(state.deletions[id], message))
    return { ...state, deletions: { ...state.deletions, [id]: message } };
  if (!conversationId || (message.received && isDeleted(state, message))) return state;
  const room = new RoomEditor(state, conversationId);
  const isKnown = room.copyOf(message) !== undefined;
  if (!message.received && !message.isUpdated) room.returnToNewest();
  const pending = isKnown ? undefined : pendingReference(state, message);
  if (isKnown) room.update(message);
  else room.add(message);
  if (pending) room.replacePending(pending, message);
  const after = applyServerIds(room.done(), conversationId, [message]);
  return updateConversation(after, conversationId, (conversation) => {
    const { lastMessage } = conversation;
    const others = isSameMessage(lastMessage, pending ?? message) ? null : lastMessage;
    return {
      ...(message.received && !message.isUpdated && messageArrived(conversation, messageId, message.read === true)),
      ...preview([others, message, newestMessage(after, conversationId)]),
    };
  });
}

/** Picks the newest message as the one that the conversation list shows under the title. */
function preview(candidates: readonly (LastMessage | null | undefined)[]): Partial<ChatConversation> {
  const newest = candidates.reduce(
    (best, each) => (!best || (each && compareMessages(each, best) > 0) ? each : best),
    null,
  );
  return newest ? { lastMessage: newest, date: newest.date, sortDate: newest.sortDate } : { lastMessage: null };
}

/** Updates a cached message, and its conversation's `lastMessage` if that is the same message. */
function updateMessage(state: ConversationsState, id: string, change: Partial<ChatMessage>): ConversationsState {
  const held = state.unsentMessages[id] ?? getMessage(state.messages, id);
  if (!held) return state;
  const message = { ...held, ...change };
  const room = new RoomEditor(state, held.conversationId);
  room.put(message);
  return updateConversation(room.done(), held.conversationId, ({ lastMessage }) =>
    hasId(lastMessage, [held.messageId]) ? { lastMessage: message } : {},
  );
}

function remove(state: ConversationsState, conversationId: string, ids: readonly string[]): ConversationsState {
  const room = new RoomEditor(state, conversationId);
  for (const id of ids) room.remove(id);
  const after = room.done();
  return updateConversation(after, conversationId, (conversation) => {
    const unread = ids.reduce<Partial<ChatConversation>>(
      (window, id) => ({ ...window, ...messageRemoved({ ...conversation, ...window }, id) }),
      {},
    );
    if (!hasId(conversation.lastMessage, ids)) return unread;
    const newest = newestMessage(after, conversationId);
    // If the conversation's new last message is not cached, `lastMessage` is null until that message loads.
    const [newestId = newest?.messageId] = unread.lastMessagesId ?? conversation.lastMessagesId ?? [];
    return { ...unread, ...preview([newest?.received && newest.messageId !== newestId ? null : newest]) };
  });
}

/** Finds the conversation of an uncached message by searching the newest message ids of all conversations. */
const findByRecentId = (state: ConversationsState, messageId: string) =>
  Object.values(state.conversationsByIds).find(({ lastMessagesId }) => lastMessagesId?.includes(messageId))
    ?.conversationId;

function removeOne(state: ConversationsState, id: string, conversationId?: string): ConversationsState {
  const held = getMessage(state.messages, id) ?? state.unsentMessages[id];
  const ownerId = conversationId ?? held?.conversationId ?? findByRecentId(state, id);
  return ownerId === undefined ? state : remove(state, ownerId, [held?.messageId ?? id]);
}

/** Rebuilds the message cache from the persisted recent and unsent messages. */
function rebuild(state: ConversationsState): ConversationsState {
  let rebuilt: ConversationsState = { ...state, messages: NO_MESSAGES, rooms: {}, unsentMessages: {} };
  for (const [conversationId, messages] of Object.entries(state.recentMessages)) {
    rebuilt = updateRoomMessages(rebuilt, conversationId, (room) =>
      messages.toReversed().forEach((message) => room.put(message, 'newest')),
    );
  }
  // Restore only pending and failed messages. Delivered ones come back with the next page from the server.
  const unsent = Object.values(state.unsentMessages).filter(({ isSending, resend }) => isSending || resend);
  for (const message of unsent) rebuilt = receive(rebuilt, message);
  return markAllRoomsStale(rebuilt);
}

function markAllRoomsStale(state: ConversationsState): ConversationsState {
  const behind = Object.keys(state.rooms).reduce(
    (before, conversationId) => updateRoomMessages(before, conversationId, (room) => room.markEventsMissed()),
    state,
  );
  const connection = { number: state.connection.number + 1, isSettled: false };
  return { ...behind, unverifiedMessages: behind.messages, connection };
}

/** Reducer cases for messages. */
export function handleMessageActions(on: On) {
  on(restored, rebuild);
  on(app.clearPersist, rebuild);
  // Also clear the typing indicators: a "stopped typing" event may have been missed.
  on(messageActions.eventsMissed, (state) => ({ ...markAllRoomsStale(state), typing: {} }));
  on(messageActions.connectionSettled, (state) => ({ ...state, connection: { ...state.connection, isSettled: true } }));
  on(messageActions.addIncomingMessage, (state, { message }) => receive(markVerified(state, [message]), message));
  on(messageActions.addMessages, (held, { conversationId, messages, page }) => {
    const state = markVerified(held, messages);
    if (page && conversationId) {
      const { merged, deletedIds } = mergePage(state, conversationId, messages, page);
      const current = deletedIds.length > 0 ? remove(merged, conversationId, deletedIds) : merged;
      return applyServerIds(current, conversationId, messages);
    }
    return messages.reduce(
      (before, message) =>
        applyServerIds(
          updateRoomMessages(before, message.conversationId, (room) => room.hold(message)),
          message.conversationId,
          [message],
        ),
      state,
    );
  });
  on(messageActions.mediaLoaded, (state, { conversationId, messages, before }) =>
    applyServerIds(
      updateRoomMessages(state, conversationId, (room) => room.holdMedia(messages, before)),
      conversationId,
      messages,
    ),
  );
  on(messageActions.staleMessagesReloaded, (state, { conversationId }) =>
    updateRoomMessages(state, conversationId, (room) => room.markFresh()),
  );
  on(messageActions.newestIdsLoaded, (state, { conversations, isSettled }) =>
    conversations.reduce(
      (before, { conversationId, lastMessagesId }) =>
        checkForMissedMessages(before, conversationId, lastMessagesId ?? [], isSettled),
      state,
    ),
  );
  on(messageActions.deleteMessage, (state, { conversationId, messageId, refId }) => {
    if (messageId !== '-1' || refId === undefined) return removeOne(state, messageId, conversationId);
    const about = allMessages(state.messages).filter(
      (message) => message.conversationId === conversationId && message.reference?.refId === refId,
    );
    return about.length > 0
      ? remove(
          state,
          about[0]!.conversationId,
          about.map((message) => message.messageId),
        )
      : state;
  });
  on(messageActions.deletionBegun, (state, { message }) =>
    removeOne(
      { ...state, deletions: { ...state.deletions, [clientId(message)]: message } },
      message.messageId,
      message.conversationId,
    ),
  );
  on(messageActions.deletionFailed, (state, { backEndId }) => {
    const message = state.deletions[backEndId];
    if (!message) return state;
    const isLost = !isOnServer(message);
    return receive(
      { ...state, deletions: without(state.deletions, backEndId) },
      { ...message, isSending: false, resend: isLost },
    );
  });
  on(messageActions.messageDeleted, (state, { messageId: id, backEndId }) => {
    const key = backEndId ?? id;
    // A message that was deleted while it was being sent is named by its `backEndId`. Its server id may be known now.
    const messageId = id === backEndId ? (state.deletions[id]?.messageId ?? id) : id;
    // Two devices may choose the same `backEndId`. If the cached copy has a server id, compare that id instead.
    const isTarget = (copy?: ChatMessage) => copy !== undefined && (copy.messageId === messageId || !hasServerId(copy));
    const deletedMessageIds = [messageId, ...state.deletedMessageIds].slice(0, REMEMBERED_DELETIONS);
    const deletions = isTarget(state.deletions[key]) ? without(state.deletions, key) : state.deletions;
    const isHeldByClientId = !getMessage(state.messages, messageId) && isTarget(getMessage(state.messages, key));
    return removeOne({ ...state, deletedMessageIds, deletions }, isHeldByClientId ? key : messageId);
  });
  on(messageActions.updateMessageId, (state, { conversationId, messageId, backEndId }) => {
    const pending = getMessage(state.messages, backEndId);
    if (!pending || hasServerId(pending) || pending.conversationId !== conversationId || messageId === backEndId)
      return state;
    const copy = getMessage(state.messages, messageId);
    if (copy && copy.user?.userId !== pending.user?.userId) return state;
    const numbered = { ...pending, ...markSent(pending), messageId };
    const edited = updateRoomMessages(state, conversationId, (room) =>
      copy ? room.replacePending(pending, copy) : room.put(numbered),
    );
    const after = applyServerIds(edited, conversationId, [numbered]);
    return updateConversation(after, conversationId, ({ lastMessage }) =>
      hasId(lastMessage, [backEndId]) ? { lastMessage: numbered } : {},
    );
  });
  on(messageActions.mediaStored, (state, { backEndId, localUri, storedUrl }) => {
    const held = state.unsentMessages[backEndId];
    return held ? updateMessage(state, backEndId, { data: withUploadedUrl(held.data, localUri, storedUrl) }) : state;
  });
  on(messageActions.textArrived, (state, { backEndId, text }) => {
    const held = state.unsentMessages[backEndId];
    return held ? updateMessage(state, backEndId, markSent(held, text)) : state;
  });
  on(messageActions.readMessage, (state, { conversationId, messageId }) =>
    updateConversation(state, conversationId, (conversation) => {
      const unread = readUpTo(conversation, messageId);
      const isAllRead = (unread.count ?? conversation.count) === 0;
      return {
        ...unread,
        ...(isAllRead && {
          read: true,
          lastMessage: conversation.lastMessage && { ...conversation.lastMessage, read: true },
        }),
      };
    }),
  );
  on(messageActions.setMessagePriority, (state, { messageId, priority }) =>
    updateMessage(state, messageId, { priority }),
  );
  on(messageActions.setReadDate, (state, { readDate, messageId }) => updateMessage(state, messageId, readDate));
  on(messageActions.setResend, (state, { backEndId, value }) => {
    const held = state.unsentMessages[backEndId];
    if (!held) return state;
    // Whether the server has the message, with its latest text.
    const hasArrived = hasServerId(held) && !held.isTextUnsent;
    return updateMessage(state, backEndId, {
      isSending: !value && held.isTextUnsent === true,
      resend: value && !hasArrived,
    });
  });
  on(messageActions.cropMessages, (state, { conversationId, amount }) =>
    state.rooms[conversationId] ? updateRoomMessages(state, conversationId, (room) => room.crop(amount)) : state,
  );
  on(messageActions.showNewestMessages, (state, { conversationId }) =>
    state.rooms[conversationId] ? updateRoomMessages(state, conversationId, (room) => room.returnToNewest()) : state,
  );
}
