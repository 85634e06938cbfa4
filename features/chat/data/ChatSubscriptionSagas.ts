import { buffers, eventChannel } from 'redux-saga';
import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import { call, delay, put, race, select, take, takeFrom } from '@/src/core/sagas/effects';
import { contained, every, latest, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { liveEvents } from '@/src/services/liveEvents';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { catchUp, onPause, pollWithoutConnection, reconnect } from './catchUp';
import * as chatSubscription from './chatSubscription';
import { type ChatEvents, SUBSCRIBES } from './chatSubscription.graphql';
import * as conversation from './conversation';
import * as conversations from './conversations';
import { isBeingRead } from './isBeingRead';
import { isArchived } from './listing';
import { loadPreviews } from './loadMessages';
import { hasServerId, isSameMessage } from './rooms';
import type { ChatMessage, ChatUser } from './types';
import { idOf, toMessage, type WireMessage } from './wire';

const { actions, selectors } = conversations;
type Handlers = { [Name in keyof ChatEvents]: (event: ChatEvents[Name]) => Saga };
type Typing = ReturnType<typeof actions.updateIsTyping>;

/** A typing indicator is cleared after this long without a new typing event. */
const TYPING_TIMEOUT_MS = 20_000;
/** The conversation lists load once the WebSocket has connected, or after this time at the latest. */
const CONNECT_TIMEOUT_MS = 500;

/** Applies subscription events to the store. */
export class ChatSubscriptionSagas {
  static *initChatSubscription(): Saga {
    for (const name of Object.keys(SUBSCRIBES) as (keyof typeof SUBSCRIBES)[])
      yield* put(chatSubscription.actions.subscribe(name));
    const connections = eventChannel<object>(
      (emit) => AuthService.getService().onConnected(() => emit({})),
      buffers.sliding(1),
    );
    // Continue after a timeout: no event arrives if the WebSocket is already open, or if the network blocks it.
    const waitForConnection = () => race({ connected: takeFrom(connections), timeout: delay(CONNECT_TIMEOUT_MS) });
    try {
      yield* waitForConnection();
      while (true) {
        yield* put(chatSubscription.actions.connected());
        const { isReconnecting } = yield* race({
          connected: takeFrom(connections),
          isReconnecting: take(chatSubscription.actions.reconnecting),
          never: call(pollWithoutConnection),
        });
        if (isReconnecting) yield* waitForConnection();
      }
    } finally {
      connections.close();
    }
  }

  /** Handles one subscription's events until logout, or until the same subscription is started again. */
  static *subscribe({ payload: { subscription } }: ReturnType<typeof chatSubscription.actions.subscribe>): Saga {
    const events = liveEvents(subscription, SUBSCRIBES[subscription]);
    try {
      while (true) yield* contained(ChatSubscriptionSagas.handle, yield* takeFrom(events));
    } finally {
      events.close();
    }
  }

  private static *handle({ data }: { data?: unknown }): Saga {
    for (const [name, event] of Object.entries(data ?? {})) {
      const handler = Object.hasOwn(handlers, name)
        ? (handlers[name as keyof ChatEvents] as (event: unknown) => Saga)
        : undefined;
      if (handler && event) yield* handler(event);
    }
  }

  /** Stores a message that arrived over the WebSocket: a new one or, with `isUpdated`, an edited one. */
  static *receive(wire: WireMessage, isUpdated: boolean): Saga {
    const { conversationId, user } = wire;
    const myId = yield* select(me.selectors.userId);
    const isMine = user?.userId === myId;
    const isRead = yield* isBeingRead(conversationId);
    const held = yield* select(conversations.findConversation, conversationId);
    const arrived = toMessage(wire, held?.users);
    const messageId = yield* storeIdOf(arrived);
    if (!messageId) {
      yield* put(actions.fetchConversation({ conversationId }));
      return;
    }
    const earlier = yield* select(selectors.messageById, messageId);
    const message = { ...arrived, messageId, isUpdated, read: isMine || isRead || earlier?.read === true };

    for (const author of [user, wire.messageParent?.user]) {
      if (author && author.userId !== myId && (yield* select(users.selectors.user, author.userId)).notLoaded)
        yield* put(users.actions.addUser(author));
    }
    yield* loadPreviews([message]);
    if (message.reference) yield* put(actions.getConversationsDashboard());
    // Clear the author's typing indicator now: the "stopped typing" event arrives a moment after the message.
    if (user && !isUpdated) yield* put(actions.updateIsTyping(conversationId, user.userId, false));
    if (held) yield* put(actions.addIncomingMessage(message));
    else yield* put(actions.fetchConversation({ conversationId }));
    // The new message may have unarchived the conversation.
    if (held && isArchived(held)) yield* put(actions.refreshConversation(conversationId));
    if (!isMine && isRead) yield* put(actions.requestReadMessage(conversationId, true));
    if (user) yield* ChatSubscriptionSagas.mark(conversationId, user, message.messageId);
  }

  static *mark(conversationId: string, user: ChatUser, messageId: string): Saga {
    const mark = { ...user, lastMessageRead: messageId };
    yield* put(conversation.actions.updateMessageRead(mark, conversationId, undefined, true));
  }

  static *onMessage({ payload: { message } }: ReturnType<typeof chatSubscription.actions.onMessage>): Saga {
    yield* ChatSubscriptionSagas.receive(message, false);
  }

  static *clearIstyping({ payload: { conversationId, userId, isTyping } }: Typing): Saga {
    if (!isTyping) return;
    yield* delay(TYPING_TIMEOUT_MS);
    yield* put(actions.updateIsTyping(conversationId, userId, false, null));
  }

  static *loop(): Saga {
    yield* watch(
      latest(chatSubscription.actions.initChatSubscription, ChatSubscriptionSagas.initChatSubscription),
      latestBy(
        chatSubscription.actions.subscribe,
        ({ payload }) => payload.subscription,
        ChatSubscriptionSagas.subscribe,
      ),
      every(chatSubscription.actions.onMessage, ChatSubscriptionSagas.onMessage),
      latestBy(
        actions.updateIsTyping,
        ({ payload }: Typing) => `${payload.conversationId} ${payload.userId}`,
        ChatSubscriptionSagas.clearIstyping,
      ),
      latest(chatSubscription.actions.connected, catchUp),
      latest(app.actions.appPause, onPause),
      latest(network.actions.networkIsOnline, reconnect),
    );
  }
}

/** Picks the id under which to store a received message. Undefined if the message has no unique id. */
function* storeIdOf(message: ChatMessage): Saga<string | undefined> {
  const { messageId, conversationId } = message;
  if (hasServerId(message)) return messageId;
  const preview = (yield* select(conversations.findConversation, conversationId))?.lastMessage;
  const copy = [...(yield* select(selectors.messagesByClientId, messageId)), preview].find((held) =>
    isSameMessage(held, message),
  );
  if (copy) return copy.messageId;
  // The sending device chose this id. Don't use it if it looks like a server id (a number) or is already taken.
  return Number(messageId) || (yield* select(selectors.messageById, messageId)) ? undefined : messageId;
}

/** The id of the message that was deleted or read. Undefined if the event does not identify a single message. */
function* resolveId(event: Pick<WireMessage, 'messageId' | 'backEndId'>): Saga<string | undefined> {
  if (Number(event.messageId)) return idOf(event);
  const [held, other] = yield* select(selectors.messagesByClientId, event.backEndId);
  if (!event.backEndId || other) return undefined;
  return held?.messageId ?? (Number(event.backEndId) ? undefined : event.backEndId);
}

const handlers: Handlers = {
  messages: (message) => ChatSubscriptionSagas.receive(message, false),
  updateMessage: (message) => ChatSubscriptionSagas.receive(message, true),

  *deleteMessage(event) {
    const messageId = yield* resolveId(event);
    if (!messageId) return;
    yield* put(actions.messageDeleted(messageId, event.backEndId));
    const withoutPreview = Object.values(yield* select(selectors.conversationsByIds)).filter(
      ({ lastMessage, lastMessagesId }) => !lastMessage && lastMessagesId?.length,
    );
    for (const { conversationId } of withoutPreview) yield* put(actions.refreshConversation(conversationId));
  },

  *conversationUserUpdate({ conversationId, sens, users: changed }) {
    if (sens !== 'set' && sens !== 'remove') return;
    yield* put(users.actions.addUsers(changed));
    const myId = yield* select(me.selectors.userId);
    const isMe = changed.some(({ userId }) => userId === myId);
    if (sens === 'set' && isMe) yield* put(actions.refreshConversation(conversationId));
    else if (sens === 'set')
      yield* put(
        actions.addUsers(
          conversationId,
          changed.filter(({ profile }) => profile),
        ),
      );
    else if (isMe) yield* put(actions.deleteConversationSuccess(conversationId));
    else
      yield* put(
        actions.removeUsers(
          conversationId,
          changed.map(({ userId }) => userId),
        ),
      );
  },

  *action({ conversationId }) {
    yield* put(actions.refreshConversation(conversationId));
  },

  *notifyRead({ conversationId, user, ...ids }) {
    const messageId = yield* resolveId(ids);
    if (!messageId) return;
    if (ids.backEndId) yield* put(actions.updateMessageId(conversationId, messageId, ids.backEndId));
    yield* put(users.actions.addUser(user));
    yield* ChatSubscriptionSagas.mark(conversationId, user, messageId);
    // The signed-in user has read the message, perhaps on another device.
    if (user.userId === (yield* select(me.selectors.userId)))
      yield* put(actions.readMessage(conversationId, messageId));
  },

  *userTyping({ conversationId, userId, isTyping, dateStart }) {
    if (userId !== (yield* select(me.selectors.userId)))
      yield* put(actions.updateIsTyping(conversationId, userId, isTyping, dateStart));
  },
};
