/** Forwarding, starring and reporting messages, and sharing media. All go through the outbox, so they work offline. */
import { type Receivers, sendToAll, showShareFailure } from '@/features/content/data/documentChanges';
import { type CallResult, notYet } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import { fact, save, wish } from '@/src/state/changes';
import type { actions as requests } from './conversation';
import { CREATE_MONO_CONVERSATION } from './conversation.graphql';
import { actions, selectors } from './conversations';
import { POST_ATTACHEMENT, REPORT_MESSAGE, STAR_MESSAGE, TRANSFER_MESSAGE } from './messages.graphql';
import { hasServerId } from './rooms';
import { type ChatMessage, type Media, mediaOf } from './types';
import { toInput } from './uploadAttachements';

type Request<Name extends keyof typeof requests> = ReturnType<(typeof requests)[Name]>;

/** The ids that identify a message in a request. `messageId` is undefined until the server has assigned an id. */
export const messageIdsOf = (message: ChatMessage) => ({
  messageId: hasServerId(message) ? message.messageId : undefined,
  backEndId: message.backEndId,
});

type Forwarded = {
  messageIds: readonly string[];
  backEndIds: readonly string[];
  conversationId: string;
  conversationTargetIds: readonly string[];
  userIds: readonly string[];
};

export const forwardQueue = ({ conversationId }: Pick<Forwarded, 'conversationId'>) => `forward ${conversationId}`;

/** Forwards messages. The chat shows the copies only when they arrive over the WebSocket. */
const forwarded = fact('messages forwarded', {
  queue: forwardQueue,
  *send({ userIds, conversationTargetIds, messageIds, backEndIds, conversationId }: Forwarded, call) {
    // The server cannot forward a message that is still being sent.
    for (const backEndId of backEndIds)
      if ((yield* select(selectors.unsentMessage, backEndId))?.isSending)
        return notYet('a message is still being sent');
    const targets = new Set(conversationTargetIds);
    let rejection: CallResult | undefined;
    for (const userId of userIds) {
      const result = yield* call(CREATE_MONO_CONVERSATION, { userId });
      if (result.ok) targets.add(result.data.conversation.createMonoConversation.conversationId);
      else rejection ??= result;
    }
    if (rejection && targets.size === 0) return rejection;
    const result = yield* call(TRANSFER_MESSAGE, {
      messageIds: [...messageIds],
      backEndIds: [...backEndIds],
      conversationId,
      conversationTargetIds: [...targets],
    });
    return rejection ?? result;
  },
  *accepted() {
    yield* put(app.actions.requestSetBannerConfig({ text: 'messages_forwarded', type: 'info' }));
  },
  refused: ({ userIds, conversationTargetIds }) =>
    showShareFailure({ userIds, conversationIds: conversationTargetIds }),
  showsOwnError: true,
});

export function* transferMessage({ payload }: Request<'requestTransferMessage'>): Saga {
  const { messageIds = [], backEndIds = [], conversationId, conversationTargetIds, userIds } = payload;
  if (conversationTargetIds.length + userIds.length === 0) return;
  const numbers = messageIds.filter((messageId) => !backEndIds.includes(messageId));
  yield* save(forwarded, { messageIds: numbers, backEndIds, conversationId, conversationTargetIds, userIds });
}

type Star = { messageId?: string; backEndId: string | null; priority: number; earlier: number };
const show = ({ messageId, backEndId }: Star, priority: number) =>
  put(actions.setMessagePriority(messageId ?? backEndId ?? '', priority));

const starred = wish('message starred', {
  about: ({ messageId, backEndId }: Star) => messageId ?? backEndId ?? '',
  send: ({ messageId, backEndId, priority }, call) => call(STAR_MESSAGE, { messageId, backEndId, priority }),
  *accepted(star) {
    yield* show(star, star.priority);
  },
  *refused(star) {
    yield* show(star, star.earlier);
  },
});

export function* setMessagePriority({
  payload: { messageId, backEndId, priority },
}: Request<'setMessagePriority'>): Saga {
  const message = yield* select(selectors.messageById, messageId || backEndId);
  if (!message) return;
  const star = { ...messageIdsOf(message), priority, earlier: message.priority ?? 0 };
  yield* show(star, priority);
  yield* save(starred, star);
}

type Shared = Receivers & { message: Media; options?: { enableRotation?: boolean } };

const sharedMedia = fact('media shared', {
  send: ({ message, options, ...receivers }: Shared, call) =>
    sendToAll(receivers, (to) => call(POST_ATTACHEMENT, { ...to, message, options })),
  *accepted() {
    yield* put(app.actions.requestSetBannerConfig({ text: 'document_shared', type: 'info' }));
  },
  refused: showShareFailure,
  showsOwnError: true,
});

export function* shareMedia({
  payload: { userIds, conversationsIds, attachement, options },
}: Request<'requestShareMedia'>): Saga {
  const message = { type: attachement.type, ...toInput(mediaOf(attachement)) };
  yield* save(sharedMedia, { userIds, conversationIds: conversationsIds, message, options });
}

const reported = fact('message reported', {
  send: ({ messageId, backEndId }: { messageId?: string; backEndId: string | null }, call) =>
    call(REPORT_MESSAGE, { messageId: messageId ?? null, backendId: backEndId }),
  *accepted() {
    yield* put(app.actions.requestSetBannerConfig({ text: 'message_reported', type: 'info' }));
  },
});

export function* reportMessage({ payload: { messageId } }: Request<'reportMessage'>): Saga {
  const message = yield* select(selectors.messageById, messageId);
  if (message) yield* save(reported, messageIdsOf(message));
}
