import { put, select, take } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import type { CallResult } from '@/src/core/callResult';
import { AuthService } from '@/src/services/AuthService';
import type { Document } from '@/src/services/graphql';
import * as network from '@/src/state/network';
import type { actions, Post, Queued } from './conversation';
import * as conversations from './conversations';
import { DELETE_MESSAGE, POST_ATTACHEMENT, POST_GALLERY, POST_MESSAGE, UPDATE_MESSAGE } from './messages.graphql';
import { addMessageBeforePost, newUserClientId, showEdit } from './pendingMessage';
import { type Media, mediaOf } from './types';
import { uploadAttachement, uploadAttachements } from './uploadAttachements';

type Posted = { conversation: Record<string, { messageId: string }> };
type Ready = { document: unknown; message: object; failed?: readonly Media[] };

/** Uploads what has to be uploaded and chooses the call that fits the content; nothing when there is nothing to post. */
function* prepare({ content: { text, type, media, medias } }: Post): Steps<Ready | undefined> {
  if (medias) {
    const { gallery, failed } = yield* uploadAttachements(medias);
    return gallery.length > 0 ? { document: POST_GALLERY, message: { gallery, type: 'image' }, failed } : undefined;
  }
  if (media) {
    const stored = yield* uploadAttachement(mediaOf(media));
    return stored && { document: POST_ATTACHEMENT, message: { ...stored, type } };
  }
  return text ? { document: POST_MESSAGE, message: { text } } : undefined;
}

/** Pictures of a gallery that could not be uploaded become a message of their own, which the user can send again. */
function* keepFailed(medias: readonly Media[], { conversationId, parentId, parentBackEndId }: Post): Steps {
  const backEndId = yield* newUserClientId();
  yield* addMessageBeforePost({ conversationId, backEndId, parentId, parentBackEndId, content: { medias, type: 'image' } });
  yield* put(conversations.actions.setResend(backEndId, true));
}

function* post(message: Post): Steps<CallResult | undefined> {
  const { conversationId, backEndId, parentId, parentBackEndId } = message;
  const ready = yield* prepare(message);
  // The user may have deleted it while it waited for its turn or uploaded.
  const isWanted = message.isHidden || (yield* select(conversations.selectors.unsentMessage, backEndId)) !== undefined;
  if (!ready || !isWanted) return undefined;
  const variables = { conversationId, backEndId, parentId, parentBackEndId, message: ready.message };
  const result = yield* AuthService.getService().mutate(ready.document as Document<Posted, typeof variables>, variables);
  if (!result.ok) return result;
  if (ready.failed?.length) yield* keepFailed(ready.failed, message);
  const [posted] = Object.values(result.data.conversation);
  if (posted) yield* put(conversations.actions.updateMessageId(conversationId, posted.messageId, backEndId));
  return result;
}

function* edit({ conversationId, backEndId, text }: Extract<Queued, { kind: 'edit' }>): Steps<CallResult | undefined> {
  const held = yield* select(conversations.selectors.messageByEitherId, conversationId, backEndId);
  if (!held) return undefined;
  // Its first text may have been sent, and come back, since the user changed it.
  if (held.received || !held.isSending) yield* showEdit(held, text);
  const name = held.messageId === backEndId ? { backEndId } : { messageId: held.messageId };
  return yield* AuthService.getService().mutate(UPDATE_MESSAGE, { conversationId, text, ...name });
}

function carryOut(queued: Queued): Steps<CallResult | undefined> {
  if (queued.kind === 'post') return post(queued);
  if (queued.kind === 'edit') return edit(queued);
  const { conversationId, backEndId } = queued;
  return AuthService.getService().mutate(DELETE_MESSAGE, { conversationId, backEndId });
}

/** False when there is one already. */
function* waitForNetwork(): Steps<boolean> {
  if (yield* select(network.selectors.isConnected)) return false;
  yield* take(network.actions.networkIsOnline);
  return true;
}

/**
 * What is written without a network goes out when there is one again; the back end takes a message only once. Whatever
 * else happens, it ends as sent or with the mark that lets the user send it again.
 */
export function* deliver({ payload: queued }: ReturnType<typeof actions.enqueueMessage>): Steps {
  let isDone = false;
  try {
    do {
      const result = yield* carryOut(queued);
      isDone = result?.ok === true;
    } while (!isDone && (yield* waitForNetwork()));
  } finally {
    yield* put(conversations.actions.setResend(queued.backEndId, !isDone));
  }
}
