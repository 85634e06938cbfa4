import { call, put, select, take } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { AuthService } from '@/src/services/AuthService';
import type { Document } from '@/src/services/graphql';
import { Tries } from '@/src/services/Tries';
import * as app from '@/src/state/app';
import { untilNextRetry } from '@/src/state/askUntilSuccess';
import * as network from '@/src/state/network';
import type { actions, Queued } from './conversation';
import * as conversations from './conversations';
import { READ_DATE } from './conversations.graphql';
import { loadMissing } from './loadConversations';
import { catchUpRoom } from './loadMessages';
import {
  DELETE_MESSAGE,
  POST_ATTACHEMENT,
  POST_GALLERY,
  POST_MESSAGE,
  POST_REFERENCE,
  UPDATE_MESSAGE,
} from './messages.graphql';
import { contentOf, newMessageClientId, showPending } from './pendingMessage';
import { hasServerId } from './rooms';
import { type ChatMessage, type Media, mediaOf, type OutgoingContent } from './types';
import { uploadAttachement, uploadAttachements } from './uploadAttachements';

type Posted = { conversation: Record<string, { messageId?: string | null } | null> };
/** No error banner: a rejected message shows its own error and a resend button. */
const NO_ERROR_BANNER = { isQuiet: true };

type PreparedMessage = { document: unknown; message: object; failed?: readonly Media[] };

/** Uploads the attachments of a message, then picks the mutation that sends this type of message. */
function* prepare(
  { text, type, media, medias, reference }: OutgoingContent,
  backEndId: string,
  isFinal: Tries['isFinal'],
): Saga<CallResult<PreparedMessage>> {
  if (reference)
    return success({ document: POST_REFERENCE, message: { refId: reference.refId, notion: reference.notion } });
  if (medias) {
    const stored = yield* uploadAttachements(medias, backEndId, isFinal);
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

/** Moves the images that failed to upload into a separate message, which the user can resend. */
function* splitOffFailed(failed: readonly Media[], message: ChatMessage): Saga {
  const id = yield* newMessageClientId();
  const withImages = (isFailed: boolean) => ({
    ...message.data,
    attachements: message.data.attachements?.filter((item) => failed.includes(mediaOf(item)) === isFailed),
  });
  yield* showPending({ ...message, messageId: id, backEndId: id, data: withImages(true) });
  yield* put(conversations.actions.setResend(id, true));
  yield* put(conversations.actions.addIncomingMessage({ ...message, data: withImages(false) }));
}

type ServerId = string | null | undefined;

/** Looks up a message that an earlier attempt may have delivered: the server may post a repeated message twice. */
function* findDelivered({ conversationId, backEndId }: ChatMessage): Saga<CallResult<ServerId>> {
  // Unlike `query`, `mutate` does not retry: the queue does.
  const result = yield* AuthService.getService().mutate(READ_DATE, { conversationId, backEndId }, NO_ERROR_BANNER);
  return result.ok ? success(result.data.me.conversations[0]?.messages[0]?.messageId) : result;
}

function* submit(
  { conversationId, backEndId, messageParent: parent }: ChatMessage,
  { document, message }: PreparedMessage,
): Saga<CallResult<ServerId>> {
  const isReference = document === POST_REFERENCE;
  // While the quoted message is being sent, its `messageId` is still the id that this device chose.
  const parentId = (parent?.messageId !== parent?.backEndId && Number(parent?.messageId)) || null;
  const ids = { backEndId, parentId, parentBackEndId: parent?.backEndId };
  const variables = { conversationId, message, ...(!isReference && ids) };
  // The mutation for a linked object, such as a poll, takes no `backEndId`. Its idempotency key is `change`.
  const options = isReference ? { ...NO_ERROR_BANNER, change: `${backEndId} 1 1` } : NO_ERROR_BANNER;
  const result = yield* AuthService.getService().mutate(
    document as Document<Posted, typeof variables>,
    variables,
    options,
  );
  return result.ok ? success(Object.values(result.data.conversation)[0]?.messageId) : result;
}

/** Posts the message's current content: the user may have edited or deleted it while it was queued or uploading. */
function* post(
  { conversationId, backEndId, isRepeat = false }: Extract<Queued, { kind: 'post' }>,
  { count, isFinal }: Tries,
): Saga<CallResult> {
  const find = () => select(conversations.selectors.unsentMessage, backEndId);
  const message = yield* find();
  if (!message) return success(undefined);
  const ready = yield* prepare(contentOf(message), backEndId, isFinal);
  const uploaded = yield* find();
  if (!uploaded) return success(undefined);
  if (!ready.ok) return ready;
  // Before posting: if the response is lost, a retry would not know which images the posted message lacks.
  if (ready.data.failed?.length) yield* splitOffFailed(ready.data.failed, uploaded);
  const isReference = ready.data.document === POST_REFERENCE;
  const mayBeDelivered = !isReference && (isRepeat || count > 0);
  const delivered = mayBeDelivered ? yield* findDelivered(message) : success(undefined);
  const posted = delivered.ok && !delivered.data ? yield* submit(message, ready.data) : delivered;
  if (!posted.ok) return posted;
  if (Number(posted.data)) yield* put(conversations.actions.updateMessageId(conversationId, posted.data!, backEndId));
  if (isReference) {
    // While the optimistic copy exists, the server's copy has not arrived over the WebSocket: load it.
    while ((yield* find()) && !(yield* catchUpRoom(conversationId))) yield* waitBeforeRetry(0);
    yield* put(conversations.actions.deleteMessage(conversationId, backEndId));
  }
  return posted;
}

/** Sends the latest text of an edited message, unless the server already has that text. */
function* edit({ conversationId, backEndId }: Extract<Queued, { kind: 'edit' }>): Saga<CallResult> {
  const held = yield* select(conversations.selectors.messageByEitherId, conversationId, backEndId);
  if (!held?.isTextUnsent) return success(undefined);
  if (!hasServerId(held) && held.resend) return fail('the message itself was rejected');
  const text = held.data.text ?? '';
  const name = hasServerId(held) ? { messageId: held.messageId } : { backEndId };
  const result = yield* AuthService.getService().mutate(
    UPDATE_MESSAGE,
    { conversationId, text, ...name },
    NO_ERROR_BANNER,
  );
  if (result.ok) yield* put(conversations.actions.textArrived(backEndId, text));
  return result;
}

function* remove(
  { conversationId, backEndId, messageId }: Extract<Queued, { kind: 'delete' }>,
  { isFinal }: Tries,
): Saga<CallResult> {
  const variables = { conversationId, messageId, backEndId };
  const result = yield* AuthService.getService().mutate(DELETE_MESSAGE, variables, { isFinal });
  if (result.ok) yield* put(conversations.actions.messageDeleted(messageId ?? backEndId, backEndId));
  return result;
}

function execute(queued: Queued, tries: Tries): Saga<CallResult> {
  if (queued.kind === 'post') return post(queued, tries);
  if (queued.kind === 'edit') return edit(queued);
  return remove(queued, tries);
}

/** Backoff between retries of a request or upload that failed while online. The last delay repeats. */
const RETRY_DELAYS_MS = [1000, 3000, 10_000, 30_000];

/** Waits before a retry: for the app to resume, for the network to return, or for the backoff delay. */
function* waitBeforeRetry(attempt: number): Saga {
  if (yield* select(app.selectors.isPaused)) yield* take(app.actions.appResume);
  else if (!(yield* select(network.selectors.isConnected))) yield* take(network.actions.networkIsOnline);
  else yield* untilNextRetry(RETRY_DELAYS_MS[attempt] ?? RETRY_DELAYS_MS.at(-1));
}

/** Each conversation sends its messages in order, in one queue. Deletions of delivered messages skip that queue. */
export const queueOf = ({ payload }: ReturnType<typeof actions.enqueueMessage>) =>
  payload.kind === 'delete' && payload.messageId ? `delete ${payload.messageId}` : payload.conversationId;

export function* deliver({ payload: queued }: ReturnType<typeof actions.enqueueMessage>): Saga {
  const isAccepted = yield* call(sendQueued, queued);
  const { conversationId } = queued;
  // The room shows a rejection. If the conversation is not cached, load it: the user may no longer be a member.
  if (!isAccepted && !(yield* select(conversations.findConversation, conversationId)))
    yield* loadMissing(conversationId);
}

/** Sends a queued message, edit or deletion. Retries until the server accepts it, or returns false if it rejects it. */
function* sendQueued(queued: Queued): Saga<boolean> {
  const tries = new Tries();
  let isDone = false;
  try {
    for (;;) {
      const result = yield* execute(queued, tries);
      isDone = result.ok;
      if (result.ok || tries.isFinal(result)) return result.ok;
      yield* waitBeforeRetry(tries.count);
      tries.add(result);
    }
  } finally {
    // After a rejection, the user can resend the message or edit. If a deletion was rejected, the message reappears.
    if (queued.kind !== 'delete') yield* put(conversations.actions.setResend(queued.backEndId, !isDone));
    else if (!isDone) yield* put(conversations.actions.deletionFailed(queued.backEndId));
  }
}
