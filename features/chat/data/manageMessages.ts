import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { actions } from './conversation';
import * as conversations from './conversations';
import { messageIdsOf } from './messageChanges';
import { FETCH_ACTIONS } from './messages.graphql';
import type { ChatMessage } from './types';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
const store = conversations.actions;

/** Queues a deletion. If the message is still being sent, the server deletes it as soon as it has arrived. */
export function* enqueueDeletion(message: ChatMessage): Saga {
  const { messageId, backEndId } = messageIdsOf(message);
  yield* put(
    actions.enqueueMessage({
      kind: 'delete',
      conversationId: message.conversationId,
      messageId,
      backEndId: backEndId ?? message.messageId,
    }),
  );
}

/** Removes the message optimistically. It is restored if the server rejects the deletion. */
export function* deleteMessage({ payload: { conversationId, messageId } }: Request<'deleteMessage'>): Saga {
  const message = yield* select(conversations.selectors.messageByEitherId, conversationId, messageId);
  if (!message) return;
  yield* put(store.deletionBegun(message));
  yield* enqueueDeletion(message);
}

export function* deleteMultiMessages({
  payload: { messagesIds, conversationId },
}: Request<'deleteMultiMessages'>): Saga {
  for (const messageId of messagesIds) yield* put(actions.deleteMessage(conversationId, messageId));
}

export function* loadActions(conversationId: string): Saga {
  const result = yield* AuthService.getService().query(FETCH_ACTIONS, { conversationId });
  const [found] = result.ok ? result.data.me.conversations : [];
  if (found) yield* put(store.setActions(conversationId, found.actions));
}
