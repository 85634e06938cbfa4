import { createSelector } from 'reselect';
import { action, createReducer } from '@/src/core/slice';
import { isArchived } from './listing';
import type { SubscriptionName } from './chatSubscription.graphql';
import type { Root } from './conversationsState';
import type { WireMessage } from './wire';

/** Commands to the live connection; it keeps no state here. */
export type ChatSubscriptionState = Record<never, never>;

export const initialState: ChatSubscriptionState = {};

export const actions = {
  /** Starts the messenger for the signed-in user: its live events, then its lists. */
  initChatSubscription: action('init chat subscriptions'),
  subscribe: action('subscribe to chat events', (subscription: SubscriptionName) => ({ subscription })),
  /** A new live connection takes the place of one that may be dead. */
  reconnecting: action('chat reconnecting'),
  /** The live connection stands, for the first time or again. */
  connected: action('chat connected'),
  /** A message that came by another road, such as a push. */
  onMessage: action('on chat message', (message: WireMessage) => ({ message })),
};

export const reducer = createReducer(initialState, () => {});

/** How many conversations have something unread: the number on the chat tab. */
export const getUnreadCountSelector = () =>
  createSelector(
    [(state: Root) => state.conversations.conversationsByIds],
    (conversations) =>
      Object.values(conversations).filter(
        (conversation) => !isArchived(conversation) && conversation.type !== 'COMMENT' && conversation.count !== 0,
      ).length,
  );
