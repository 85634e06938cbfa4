import { delay, put, select, take } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import { type CallResult, success } from '@/src/core/callResult';
import { AuthService } from '@/src/services/AuthService';
import type { Document } from '@/src/services/graphql';
import { NETWORK_FAILURE } from '@/src/services/graphqlClient';
import * as app from '@/src/state/app';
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

/** Nothing when what it carries could not be uploaded. */
function* post(message: Post): Steps<CallResult | undefined> {
  const { conversationId, backEndId, parentId, parentBackEndId } = message;
  const ready = yield* prepare(message);
  // The user may have deleted it while it waited for its turn or uploaded.
  const isWanted = message.isHidden || (yield* select(conversations.selectors.unsentMessage, backEndId)) !== undefined;
  if (!isWanted) return success(undefined);
  if (!ready) return undefined;
  const variables = { conversationId, backEndId, parentId, parentBackEndId, message: ready.message };
  const result = yield* AuthService.getService().mutate(ready.document as Document<Posted, typeof variables>, variables);
  if (!result.ok) return result;
  if (ready.failed?.length) yield* keepFailed(ready.failed, message);
  const [posted] = Object.values(result.data.conversation);
  if (posted) yield* put(conversations.actions.updateMessageId(conversationId, posted.messageId, backEndId));
  return result;
}

function* edit({ conversationId, backEndId, text }: Extract<Queued, { kind: 'edit' }>): Steps<CallResult> {
  const held = yield* select(conversations.selectors.messageByEitherId, conversationId, backEndId);
  if (!held) return success(undefined);
  // Its first text may have been sent, and come back, since the user changed it.
  if (held.received || !held.isSending) yield* showEdit(held, text);
  const name = held.messageId === backEndId ? { backEndId } : { messageId: held.messageId };
  return yield* AuthService.getService().mutate(UPDATE_MESSAGE, { conversationId, text, ...name });
}

function* remove({ conversationId, backEndId, messageId }: Extract<Queued, { kind: 'delete' }>): Steps<CallResult> {
  const result = yield* AuthService.getService().mutate(DELETE_MESSAGE, { conversationId, messageId, backEndId });
  if (result.ok) yield* put(conversations.actions.messageDeleted(messageId ?? backEndId, backEndId));
  return result;
}

function carryOut(queued: Queued): Steps<CallResult | undefined> {
  if (queued.kind === 'post') return post(queued);
  if (queued.kind === 'edit') return edit(queued);
  return remove(queued);
}

/** Milliseconds until a call or an upload is repeated whose connection broke, though the device has a network. */
const PAUSES = [1000, 3000];

/** Waits until what has failed may succeed; false when there is nothing to wait for. */
function* waitForBetter(result: CallResult | undefined, attempt: number): Steps<boolean> {
  const isRefused = result?.ok === false && !result.error.includes(NETWORK_FAILURE);
  if (yield* select(app.selectors.isPaused)) yield* take(app.actions.appResume);
  else if (!(yield* select(network.selectors.isConnected))) yield* take(network.actions.networkIsOnline);
  else if (!isRefused && attempt < PAUSES.length) yield* delay(PAUSES[attempt]!);
  else return false;
  return true;
}

/** Each conversation has its own queue. A message that the back end has can be deleted without waiting for others to be sent. */
export const queueOf = ({ payload }: ReturnType<typeof actions.enqueueMessage>) =>
  payload.kind === 'delete' && payload.messageId ? `delete ${payload.messageId}` : payload.conversationId;

/**
 * What is written or deleted without a network, or as the app leaves the screen, goes out later; the back end takes a
 * message only once. Whatever else happens, a message ends as sent or with the mark that lets the user send it again, and
 * comes back when it could not be deleted.
 */
export function* deliver({ payload: queued }: ReturnType<typeof actions.enqueueMessage>): Steps {
  let isDone = false;
  try {
    for (let attempt = 0; !isDone; attempt += 1) {
      const result = yield* carryOut(queued);
      isDone = result?.ok === true;
      if (!isDone && !(yield* waitForBetter(result, attempt))) return;
    }
  } finally {
    if (queued.kind !== 'delete') yield* put(conversations.actions.setResend(queued.backEndId, !isDone));
    else if (!isDone) yield* put(conversations.actions.deletionFailed(queued.backEndId));
  }
}
