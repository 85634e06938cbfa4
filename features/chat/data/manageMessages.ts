import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import { actions } from './conversation';
import * as conversations from './conversations';
import { messageIdsOf } from './messageChanges';
import { FETCH_ACTIONS, POST_ATTACHEMENT, STAR_MESSAGE } from './messages.graphql';
import { type ChatMessage, mediaOf } from './types';
import { toInput } from './uploadAttachements';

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

export function* setMessagePriority({
  payload: { messageId, backEndId, priority },
}: Request<'setMessagePriority'>): Saga {
  const message = yield* select(conversations.selectors.messageById, messageId || backEndId);
  if (!message) return;
  yield* put(store.setMessagePriority(message.messageId, priority));
  const result = yield* AuthService.getService().mutate(STAR_MESSAGE, { ...messageIdsOf(message), priority });
  if (!result.ok) yield* put(store.setMessagePriority(message.messageId, message.priority ?? 0));
}

/** Posts one attachment to several users and conversations, sequentially. */
export function* shareMedia({
  payload: { userIds, conversationsIds, attachement, options },
}: Request<'requestShareMedia'>): Saga {
  const message = { type: attachement.type, ...toInput(mediaOf(attachement)) };
  const targets = [
    ...userIds.map((userId) => ({ userId })),
    ...conversationsIds.map((conversationId) => ({ conversationId })),
  ];
  let isShared = true;
  for (const target of targets) {
    const result = yield* AuthService.getService().mutate(POST_ATTACHEMENT, { ...target, message, options });
    isShared &&= result.ok;
  }
  if (isShared) yield* put(app.actions.requestSetBannerConfig({ text: 'document_shared', type: 'info' }));
}

export function* loadActions(conversationId: string): Saga {
  const result = yield* AuthService.getService().query(FETCH_ACTIONS, { conversationId });
  const [found] = result.ok ? result.data.me.conversations : [];
  if (found) yield* put(store.setActions(conversationId, found.actions));
}
