import { restored } from '@/src/core/signals';
import { action } from '@/src/core/slice';
import { actions as app } from '@/src/state/app';
import { confirmRoom, joinPage } from './joinPage';
import { updateConversation } from './listing';
import { without } from '@/src/core/objects';
import { type ConversationsState, type On } from './conversationsState';
import { allMessages, getMessage, NO_MESSAGES } from './messageMap';
import { markVerified } from './messageSearch';
import { editRoom, RoomEditor } from './RoomEditor';
import {
  clientId,
  compareMessages,
  isDeleted,
  isNumbered,
  isOnServer,
  isSameMessage,
  newestMessage,
  type Page,
} from './rooms';
import { rememberStored, settle } from './settle';
import type { ChatConversation, ChatMessage, LastMessage } from './types';
import { messageArrived, messageNumbered, messageRemoved, readUpTo } from './unread';

export const messageActions = {
  /** A live message, or one that this device is sending. */
  addIncomingMessage: action('add incoming message', (message: ChatMessage) => ({ message })),
  /**
   * Messages from the back end. With a `page` they join the history; without one they are only held, as for a search.
   */
  addMessages: action(
    'add messages',
    (conversationId: string | undefined, messages: readonly ChatMessage[], page?: Page) => ({
      conversationId,
      messages,
      page,
    }),
  ),
  /** A page of messages that carry media, newest first: those before a message, or the newest ones. */
  mediaLoaded: action(
    'media loaded',
    (conversationId: string, messages: readonly ChatMessage[], before?: ChatMessage) => ({
      conversationId,
      messages,
      before,
    }),
  ),
  /** Conversations have been loaded, with the ids of their newest messages. `isSettled`: as of a page. */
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
  /** The user deletes a message: it goes at once, whenever the back end hears of it. */
  deletionBegun: action('deletion begun', (message: ChatMessage) => ({ message })),
  /** The back end has refused to delete a message: it comes back. */
  deletionFailed: action('deletion failed', (backEndId: string) => ({ backEndId })),
  /** Somebody has deleted a message, on whichever device. */
  messageDeleted: action('message deleted', (messageId: string, backEndId: string | null) => ({
    messageId,
    backEndId,
  })),
  /** A message that was known by its client id has got its server id. */
  updateMessageId: action('update message id', (conversationId: string, messageId: string, backEndId: string) => ({
    conversationId,
    messageId,
    backEndId,
  })),
  /** A medium of a message that is on its way lies on the back end now. */
  mediaStored: action('media stored', (backEndId: string, address: string, storedUrl: string) => ({
    backEndId,
    address,
    storedUrl,
  })),
  /** The back end has the text that the user has given a message. */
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
  /** A send has ended; with `value` it has failed and can be tried again. */
  setResend: action('set resend', (backEndId: string, value: boolean) => ({ backEndId, value })),
  cropMessages: action('crop messages', (conversationId: string, amount: number) => ({ conversationId, amount })),
  /** Back from the history around an old message to the newest part. */
  showNewestMessages: action('show newest messages', (conversationId: string) => ({ conversationId })),
  /** The live connection was away, or the app: what is held may lack messages until the next newest page. */
  eventsMissed: action('live events may have been missed'),
  /** The held messages of a conversation have been reloaded since events were last missed. */
  roomRenewed: action('room renewed', (conversationId: string) => ({ conversationId })),
  /** From now on nothing can have slipped through between a page and the first live event. */
  connectionSettled: action('live connection has settled'),
};

/** A page that is on its way was written at most so many deletions ago. */
const REMEMBERED_DELETIONS = 200;

const hasId = (message: LastMessage | null | undefined, ids: readonly (string | null)[]) =>
  Boolean(message) && ids.includes(message!.messageId);

/** Replaces the client ids that a conversation's preview and unread count still use for these messages. */
function renumber(
  state: ConversationsState,
  conversationId: string,
  messages: readonly ChatMessage[],
): ConversationsState {
  const listed = state.conversationsByIds[conversationId]?.lastMessagesId ?? [];
  return messages
    .filter((message) => isNumbered(message) && listed.includes(message.backEndId ?? ''))
    .reduce(
      (before, message) =>
        updateConversation(before, conversationId, (conversation) => ({
          ...messageNumbered(conversation, clientId(message), message.messageId),
          ...(isSameMessage(conversation.lastMessage, message) && { lastMessage: message }),
        })),
      state,
    );
}

/** A reference is posted without a client id, so its copy is recognized by its author and by what it refers to. */
function pendingReference(
  { unsentMessages }: ConversationsState,
  { received, reference, conversationId, user }: ChatMessage,
) {
  if (!received || !reference) return undefined;
  const isSent = (pending: ChatMessage) =>
    pending.isSending && pending.conversationId === conversationId && pending.user?.userId === user?.userId;
  return Object.values(unsentMessages).find(
    (pending) => isSent(pending) && !isNumbered(pending) && pending.reference?.refId === reference.refId,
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
  if (!message.received && !message.isUpdated) room.leaveIsland();
  const pending = isKnown ? undefined : pendingReference(state, message);
  if (isKnown) room.renew(message);
  else room.add(message);
  if (pending) room.giveWay(pending, message);
  const after = renumber(room.done(), conversationId, [message]);
  return updateConversation(after, conversationId, (conversation) => {
    const { lastMessage } = conversation;
    const others = isSameMessage(lastMessage, pending ?? message) ? null : lastMessage;
    return {
      ...(message.received && !message.isUpdated && messageArrived(conversation, messageId, message.read === true)),
      ...preview([others, message, newestMessage(after, conversationId)]),
    };
  });
}

/** The newest of some messages stands for the conversation in the lists. */
function preview(candidates: readonly (LastMessage | null | undefined)[]): Partial<ChatConversation> {
  const newest = candidates.reduce(
    (best, each) => (!best || (each && compareMessages(each, best) > 0) ? each : best),
    null,
  );
  return newest ? { lastMessage: newest, date: newest.date, sortDate: newest.sortDate } : { lastMessage: null };
}

/** Changes a message that is held, and the preview when it is the same message. */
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
    // What is held may be older than what the list knows of; the preview is then asked for.
    const [newestId = newest?.messageId] = unread.lastMessagesId ?? conversation.lastMessagesId ?? [];
    return { ...unread, ...preview([newest?.received && newest.messageId !== newestId ? null : newest]) };
  });
}

/** The conversation that lists a message among its newest ones, though the message itself is not held. */
const findByWindow = (state: ConversationsState, messageId: string) =>
  Object.values(state.conversationsByIds).find(({ lastMessagesId }) => lastMessagesId?.includes(messageId))
    ?.conversationId;

function removeOne(state: ConversationsState, id: string, conversationId?: string): ConversationsState {
  const held = getMessage(state.messages, id) ?? state.unsentMessages[id];
  const home = conversationId ?? held?.conversationId ?? findByWindow(state, id);
  return home === undefined ? state : remove(state, home, [held?.messageId ?? id]);
}

/** The rooms as they were last seen, with what was not sent. */
function rebuild(state: ConversationsState): ConversationsState {
  let rebuilt: ConversationsState = { ...state, messages: NO_MESSAGES, rooms: {}, unsentMessages: {} };
  for (const [conversationId, messages] of Object.entries(state.recentMessages)) {
    rebuilt = editRoom(rebuilt, conversationId, (room) =>
      messages.toReversed().forEach((message) => room.put(message, 'newest')),
    );
  }
  // One that has been delivered comes with the next page.
  const unsent = Object.values(state.unsentMessages).filter(({ isSending, resend }) => isSending || resend);
  for (const message of unsent) rebuilt = receive(rebuilt, message);
  return markBehind(rebuilt);
}

function markBehind(state: ConversationsState): ConversationsState {
  const behind = Object.keys(state.rooms).reduce(
    (before, conversationId) => editRoom(before, conversationId, (room) => room.fallBehind()),
    state,
  );
  return { ...behind, unverifiedMessages: behind.messages, connection: { isSettled: false } };
}

/** The messages of every conversation. */
export function handleMessages(on: On) {
  on(restored, rebuild);
  on(app.clearPersist, rebuild);
  // Whoever was typing has perhaps stopped meanwhile.
  on(messageActions.eventsMissed, (state) => ({ ...markBehind(state), typing: {} }));
  on(messageActions.connectionSettled, (state) => ({ ...state, connection: { isSettled: true } }));
  on(messageActions.addIncomingMessage, (state, { message }) => receive(markVerified(state, [message]), message));
  on(messageActions.addMessages, (held, { conversationId, messages, page }) => {
    const state = markVerified(held, messages);
    if (page && conversationId)
      return renumber(joinPage(state, conversationId, messages, page), conversationId, messages);
    return messages.reduce(
      (before, message) =>
        renumber(
          editRoom(before, message.conversationId, (room) => room.hold(message)),
          message.conversationId,
          [message],
        ),
      state,
    );
  });
  on(messageActions.mediaLoaded, (state, { conversationId, messages, before }) =>
    renumber(
      editRoom(state, conversationId, (room) => room.holdMedia(messages, before)),
      conversationId,
      messages,
    ),
  );
  on(messageActions.roomRenewed, (state, { conversationId }) =>
    editRoom(state, conversationId, (room) => room.markRenewed()),
  );
  on(messageActions.newestIdsLoaded, (state, { conversations, isSettled }) =>
    conversations.reduce(
      (before, { conversationId, lastMessagesId }) =>
        confirmRoom(before, conversationId, lastMessagesId ?? [], isSettled),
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
  on(messageActions.messageDeleted, (state, { messageId, backEndId }) => {
    const key = backEndId ?? messageId;
    // The event names no author: its client id counts only for a copy that has no other server id.
    const isMeant = (copy?: ChatMessage) => copy !== undefined && (copy.messageId === messageId || !isNumbered(copy));
    const deletedMessageIds = [messageId, ...state.deletedMessageIds].slice(0, REMEMBERED_DELETIONS);
    const deletions = isMeant(state.deletions[key]) ? without(state.deletions, key) : state.deletions;
    const isHeldByClientId = !getMessage(state.messages, messageId) && isMeant(getMessage(state.messages, key));
    return removeOne({ ...state, deletedMessageIds, deletions }, isHeldByClientId ? key : messageId);
  });
  on(messageActions.updateMessageId, (state, { conversationId, messageId, backEndId }) => {
    const pending = getMessage(state.messages, backEndId);
    if (!pending || isNumbered(pending) || pending.conversationId !== conversationId || messageId === backEndId)
      return state;
    const copy = getMessage(state.messages, messageId);
    if (copy && copy.user?.userId !== pending.user?.userId) return state;
    const numbered = { ...pending, ...settle(pending), messageId };
    const edited = editRoom(state, conversationId, (room) => (copy ? room.giveWay(pending, copy) : room.put(numbered)));
    const after = renumber(edited, conversationId, [numbered]);
    return updateConversation(after, conversationId, ({ lastMessage }) =>
      hasId(lastMessage, [backEndId]) ? { lastMessage: numbered } : {},
    );
  });
  on(messageActions.mediaStored, (state, { backEndId, address, storedUrl }) => {
    const held = state.unsentMessages[backEndId];
    return held ? updateMessage(state, backEndId, { data: rememberStored(held.data, address, storedUrl) }) : state;
  });
  on(messageActions.textArrived, (state, { backEndId, text }) => {
    const held = state.unsentMessages[backEndId];
    return held ? updateMessage(state, backEndId, settle(held, text)) : state;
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
    // The answer was lost, but a notice of the message has come: it has arrived.
    const hasArrived = held.messageId !== backEndId && !held.isTextUnsent;
    return updateMessage(state, backEndId, {
      isSending: !value && held.isTextUnsent === true,
      resend: value && !hasArrived,
    });
  });
  on(messageActions.cropMessages, (state, { conversationId, amount }) =>
    state.rooms[conversationId] ? editRoom(state, conversationId, (room) => room.crop(amount)) : state,
  );
  on(messageActions.showNewestMessages, (state, { conversationId }) =>
    state.rooms[conversationId] ? editRoom(state, conversationId, (room) => room.leaveIsland()) : state,
  );
}
