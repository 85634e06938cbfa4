import { put, select } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import { actions } from './conversation';
import { CREATE_MONO_CONVERSATION } from './conversation.graphql';
import * as conversations from './conversations';
import { FETCH_ACTIONS, POST_ATTACHEMENT, REPORT_MESSAGE, STAR_MESSAGE, TRANSFER_MESSAGE } from './messages.graphql';
import { type ChatMessage, mediaOf } from './types';
import { toInput } from './uploadAttachements';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
const store = conversations.actions;

const isNumbered = ({ messageId, backEndId }: ChatMessage) => messageId !== backEndId;

/** The back end knows a message by its number, and by the device's id until it has one. */
const nameOf = (message: ChatMessage) => ({ messageId: isNumbered(message) ? message.messageId : undefined, backEndId: message.backEndId });

/** One that is still on its way is deleted after it has arrived. */
export function* enqueueDeletion(message: ChatMessage): Steps {
  const { messageId, backEndId } = nameOf(message);
  yield* put(actions.enqueueMessage({ kind: 'delete', conversationId: message.conversationId, messageId, backEndId: backEndId ?? message.messageId }));
}

/** The message goes at once, and comes back when the back end refuses. */
export function* deleteMessage({ payload: { conversationId, messageId } }: Request<'deleteMessage'>): Steps {
  const message = yield* select(conversations.selectors.messageByEitherId, conversationId, messageId);
  if (!message) return;
  yield* put(store.deletionBegun(message));
  yield* enqueueDeletion(message);
}

export function* deleteMultiMessages({ payload: { messagesIds, conversationId } }: Request<'deleteMultiMessages'>): Steps {
  for (const messageId of messagesIds) yield* put(actions.deleteMessage(conversationId, messageId));
}

export function* setMessagePriority({ payload: { messageId, backEndId, priority } }: Request<'setMessagePriority'>): Steps {
  const message = yield* select(conversations.selectors.messageById, messageId || backEndId);
  if (!message) return;
  yield* put(store.setMessagePriority(message.messageId, priority));
  const result = yield* AuthService.getService().mutate(STAR_MESSAGE, { ...nameOf(message), priority });
  if (!result.ok) yield* put(store.setMessagePriority(message.messageId, message.priority ?? 0));
}

export function* reportMessage({ payload: { messageId } }: Request<'reportMessage'>): Steps {
  const message = yield* select(conversations.selectors.messageById, messageId);
  if (!message) return;
  const name = nameOf(message);
  const result = yield* AuthService.getService().mutate(REPORT_MESSAGE, { messageId: name.messageId ?? null, backendId: name.backEndId });
  if (result.ok) yield* put(app.actions.requestSetBannerConfig({ text: 'message_reported', type: 'info' }));
}

/** Posts one attachment to several people and conversations, one after the other. */
export function* shareMedia({ payload: { userIds, conversationsIds, attachement, options } }: Request<'requestShareMedia'>): Steps {
  const message = { type: attachement.type, ...toInput(mediaOf(attachement)) };
  const targets = [...userIds.map((userId) => ({ userId })), ...conversationsIds.map((conversationId) => ({ conversationId }))];
  let isShared = true;
  for (const target of targets) {
    const result = yield* AuthService.getService().mutate(POST_ATTACHEMENT, { ...target, message, options });
    isShared &&= result.ok;
  }
  if (isShared) yield* put(app.actions.requestSetBannerConfig({ text: 'document_shared', type: 'info' }));
}

/** The copies reach their conversations as live messages. */
export function* transferMessage({ payload }: Request<'requestTransferMessage'>): Steps {
  const { messageIds = [], backEndIds = [], conversationId, userIds } = payload;
  const targets = new Set(payload.conversationTargetIds);
  for (const userId of userIds) {
    const result = yield* AuthService.getService().mutate(CREATE_MONO_CONVERSATION, { userId });
    if (result.ok) targets.add(result.data.conversation.createMonoConversation.conversationId);
  }
  if (targets.size === 0) return;
  const numbers = messageIds.filter((messageId) => !backEndIds.includes(messageId));
  yield* AuthService.getService().mutate(TRANSFER_MESSAGE, {
    messageIds: numbers,
    backEndIds: [...backEndIds],
    conversationId,
    conversationTargetIds: [...targets],
  });
}

export function* loadActions(conversationId: string): Steps {
  const result = yield* AuthService.getService().query(FETCH_ACTIONS, { conversationId });
  const [found] = result.ok ? result.data.me.conversations : [];
  if (found) yield* put(store.setActions(conversationId, found.actions));
}
