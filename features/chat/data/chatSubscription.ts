import { createSelector } from 'reselect';
import { action, createReducer } from '@/src/core/slice';
import { isArchived } from './listing';
import type { SubscriptionName } from './chatSubscription.graphql';
import type { Root } from './conversationsState';
import type { WireMessage } from './wire';

/** This slice has no state, only actions that control the chat subscriptions. */
export type ChatSubscriptionState = Record<never, never>;

export const initialState: ChatSubscriptionState = {};

export const actions = {
  /** Starts the chat for the signed-in user: subscribes to its events, then loads the conversation lists. */
  initChatSubscription: action('init chat subscriptions'),
  subscribe: action('subscribe to chat events', (subscription: SubscriptionName) => ({ subscription })),
  /** The app is replacing its WebSocket connection, e.g. because the device is online again. */
  reconnecting: action('chat reconnecting'),
  /** The WebSocket has connected or reconnected, or the app has stopped waiting for the connection. */
  connected: action('chat connected'),
  /** Unused. Handles a new message as if it had arrived over the WebSocket. */
  onMessage: action('on chat message', (message: WireMessage) => ({ message })),
};

export const reducer = createReducer(initialState, () => {});

/** The number of conversations with unread messages, for the chat tab's badge. */
export const getUnreadCountSelector = () =>
  createSelector(
    [(state: Root) => state.conversations.conversationsByIds],
    (conversations) =>
      Object.values(conversations).filter(
        (conversation) => !isArchived(conversation) && conversation.type !== 'COMMENT' && conversation.count !== 0,
      ).length,
  );
