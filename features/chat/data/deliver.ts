import { put, select, take } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { AuthService } from '@/src/services/AuthService';
import type { Document } from '@/src/services/graphql';
import { isRefusal } from '@/src/services/graphqlClient';
import * as app from '@/src/state/app';
import { untilNextTry } from '@/src/state/askUntilSuccess';
import * as network from '@/src/state/network';
import type { actions, Post, Queued } from './conversation';
import * as conversations from './conversations';
import { catchUpRoom } from './loadMessages';
import {
  DELETE_MESSAGE,
  POST_ATTACHEMENT,
  POST_GALLERY,
  POST_MESSAGE,
  POST_REFERENCE,
  UPDATE_MESSAGE,
} from './messages.graphql';
import { addMessageBeforePost, contentOf, newUserClientId } from './pendingMessage';
import { type Media, mediaOf, type OutgoingContent } from './types';
import { uploadAttachement, uploadAttachements } from './uploadAttachements';

type Posted = { conversation: Record<string, { messageId?: string | null } | null> };
/** A message that was refused says so itself, with the way to send it again. */
const AT_MESSAGE = { isQuiet: true };

type Ready = { document: unknown; message: object; failed?: readonly Media[] };

/** Uploads what has to be uploaded and chooses the call that fits the content. */
function* prepare(
  { text, type, media, medias, reference }: OutgoingContent,
  backEndId: string,
): Saga<CallResult<Ready>> {
  if (reference)
    return success({ document: POST_REFERENCE, message: { refId: reference.refId, notion: reference.notion } });
  if (medias) {
    const stored = yield* uploadAttachements(medias, backEndId);
    if (!stored.ok) return stored;
    const { gallery, failed } = stored.data;
    return gallery.length > 0
      ? success({ document: POST_GALLERY, message: { gallery, type: 'image' }, failed })
      : fail('nothing could be uploaded');
  }
  if (media) {
    const stored = yield* uploadAttachement(mediaOf(media), backEndId);
    return stored.ok ? success({ document: POST_ATTACHEMENT, message: { ...stored.data, type } }) : stored;
  }
  return text ? success({ document: POST_MESSAGE, message: { text } }) : fail('there is nothing to post');
}

/** Pictures of a gallery that could not be uploaded become a message of their own, which the user can send again. */
function* keepFailed(medias: readonly Media[], { conversationId, parentId, parentBackEndId }: Post): Saga {
  const backEndId = yield* newUserClientId();
  yield* addMessageBeforePost({
    conversationId,
    backEndId,
    parentId,
    parentBackEndId,
    content: { medias, type: 'image' },
  });
  yield* put(conversations.actions.setResend(backEndId, true));
}

/** Posts what the message says now: the user may have changed or deleted it while it waited for its turn or uploaded. */
function* post(message: Post): Saga<CallResult> {
  const { conversationId, backEndId, parentId, parentBackEndId, isHidden } = message;
  const find = () => select(conversations.selectors.unsentMessage, backEndId);
  const held = yield* find();
  if (!held && !isHidden) return success(undefined);
  const ready = yield* prepare(held ? contentOf(held) : message.content, backEndId);
  if (!isHidden && !(yield* find())) return success(undefined);
  if (!ready.ok) return ready;
  const { document, message: content } = ready.data;
  const isReference = document === POST_REFERENCE;
  // A reference carries no id of ours: its one call is named as the first of a first change, or the back end might take it twice.
  const variables = { conversationId, message: content, ...(!isReference && { backEndId, parentId, parentBackEndId }) };
  const writing = isReference ? { ...AT_MESSAGE, change: `${backEndId} 1 1` } : AT_MESSAGE;
  const result = yield* AuthService.getService().mutate(
    document as Document<Posted, typeof variables>,
    variables,
    writing,
  );
  if (!result.ok) return result;
  if (ready.data.failed?.length) yield* keepFailed(ready.data.failed, message);
  const messageId = Object.values(result.data.conversation)[0]?.messageId;
  if (Number(messageId)) yield* put(conversations.actions.updateMessageId(conversationId, messageId!, backEndId));
  if (isReference) {
    // The answer names no message. Unless the live copy has replaced the pending one, the newest page brings it.
    if (yield* find()) yield* catchUpRoom(conversationId);
    yield* put(conversations.actions.deleteMessage(conversationId, backEndId));
  }
  return result;
}

/** Nothing is left to do when the text has arrived with the message itself, or with a later edit. */
function* edit({ conversationId, backEndId }: Extract<Queued, { kind: 'edit' }>): Saga<CallResult> {
  const held = yield* select(conversations.selectors.messageByEitherId, conversationId, backEndId);
  if (!held?.isTextUnsent) return success(undefined);
  const isNumbered = held.messageId !== backEndId;
  if (!isNumbered && held.resend) return fail('the message itself was refused');
  const text = held.data.text ?? '';
  const name = isNumbered ? { messageId: held.messageId } : { backEndId };
  const result = yield* AuthService.getService().mutate(UPDATE_MESSAGE, { conversationId, text, ...name }, AT_MESSAGE);
  if (result.ok) yield* put(conversations.actions.textArrived(backEndId, text));
  return result;
}

function* remove({ conversationId, backEndId, messageId }: Extract<Queued, { kind: 'delete' }>): Saga<CallResult> {
  const result = yield* AuthService.getService().mutate(DELETE_MESSAGE, { conversationId, messageId, backEndId });
  if (result.ok) yield* put(conversations.actions.messageDeleted(messageId ?? backEndId, backEndId));
  return result;
}

function carryOut(queued: Queued): Saga<CallResult> {
  if (queued.kind === 'post') return post(queued);
  if (queued.kind === 'edit') return edit(queued);
  return remove(queued);
}

/** Milliseconds until a call or an upload is repeated that got lost though the device has a network; the last one holds from then on. */
const PAUSES = [1000, 3000, 10_000, 30_000];

/** Waits until what got lost may succeed, or the network or the user is back. */
function* waitForBetter(attempt: number): Saga {
  if (yield* select(app.selectors.isPaused)) yield* take(app.actions.appResume);
  else if (!(yield* select(network.selectors.isConnected))) yield* take(network.actions.networkIsOnline);
  else yield* untilNextTry(PAUSES[attempt] ?? PAUSES.at(-1));
}

/** Each conversation has its own queue. A message that the back end has can be deleted without waiting for others to be sent. */
export const queueOf = ({ payload }: ReturnType<typeof actions.enqueueMessage>) =>
  payload.kind === 'delete' && payload.messageId ? `delete ${payload.messageId}` : payload.conversationId;

/**
 * What is written or deleted goes out as soon as the back end can be reached, however long that takes; it takes a message
 * only once. Whatever else happens, a message ends as sent or, when it is refused, with the mark that lets the user send it
 * again, and comes back when it could not be deleted.
 */
export function* deliver({ payload: queued }: ReturnType<typeof actions.enqueueMessage>): Saga {
  let isDone = false;
  try {
    for (let attempt = 0; !isDone; attempt += 1) {
      const result = yield* carryOut(queued);
      isDone = result.ok;
      if (!result.ok && isRefusal(result.error)) return;
      if (!isDone) yield* waitForBetter(attempt);
    }
  } finally {
    if (queued.kind !== 'delete') yield* put(conversations.actions.setResend(queued.backEndId, !isDone));
    else if (!isDone) yield* put(conversations.actions.deletionFailed(queued.backEndId));
  }
}
