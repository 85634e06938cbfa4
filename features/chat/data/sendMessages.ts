import { describeEdited } from '@/features/media/data/dataUri';
import { persistPickedFile } from '@/features/media/data/persistPickedFile';
import { images } from '@/platform/media/images';
import { call, put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { actions, type PendingMessage } from './conversation';
import * as conversations from './conversations';
import { enqueueDeletion } from './manageMessages';
import { addMessageBeforePost, newMessageClientId, showEdit, showPending } from './pendingMessage';
import { clientId, hasServerId } from './rooms';
import { type ChatMessage, mediaOf, type MessageContent, type OutgoingContent } from './types';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Shows a message optimistically and queues it behind the conversation's earlier messages. */
function* send(message: PendingMessage): Saga {
  const { conversationId, backEndId } = message;
  yield* addMessageBeforePost(message);
  yield* put(actions.enqueueMessage({ kind: 'post', conversationId, backEndId }));
}

/** Splits composer content into messages, in this order: all images together, each video, each file, the text. */
function splitContent({ text, medias = [], files = [] }: MessageContent): OutgoingContent[] {
  const images = medias.filter(({ type }) => type !== 'video');
  const videos = medias.filter(({ type }) => type === 'video');
  return [
    ...(images.length > 1 ? [{ medias: images, type: 'image' }] : images.map((media) => ({ media, type: 'image' }))),
    ...videos.map((media) => ({ media, type: 'video' })),
    ...files.map((media) => ({ media, type: 'file' })),
    ...(text ? [{ text, type: 'text' }] : []),
  ];
}

export function* postSendMessage({
  payload: { conversationId, content, additionalParams },
}: Request<'postSendMessage'>): Saga {
  for (const part of splitContent(content)) {
    yield* send({
      ...additionalParams,
      conversationId,
      content: part,
      backEndId: additionalParams.backEndId ?? (yield* newMessageClientId()),
    });
  }
}

export function* postRecordedAudio({ payload: { audio, ...message } }: Request<'postRecordedAudio'>): Saga {
  const url = audio.path.replace(/^file:\/\/(?!\/)/, 'file:///');
  const media = {
    type: 'audio',
    url,
    name: audio.name,
    mime: `audio/${audio.name.split('.')[1]}`,
    size: String(audio.time),
  } as const;
  yield* send({ ...message, content: { media, type: 'audio' } });
}

/** Sends a single attachment, such as a GIF or a sticker. */
export function* postAttachement({
  payload: { file, addMessagePreview, ...message },
}: Request<'postAttachement'>): Saga {
  const { conversationId, backEndId } = message;
  // The send queue takes the content from the pending message, so there has to be one.
  if (addMessagePreview || !(yield* select(conversations.selectors.unsentMessage, backEndId)))
    yield* addMessageBeforePost({ ...message, content: { media: file, type: file.type ?? 'image' } });
  yield* put(actions.enqueueMessage({ kind: 'post', conversationId, backEndId }));
}

export function* sendReference({ payload: { conversationId, reference } }: Request<'sendReference'>): Saga {
  yield* send({ conversationId, backEndId: yield* newMessageClientId(), content: { reference } });
}

export function* sendDirectMedia({
  payload: { convId, url, attachementInfo, backEndId },
}: Request<'sendDirectMedia'>): Saga {
  const earlier = mediaOf(attachementInfo);
  const dimensions = (yield* call(images.sizeOf, url)) ?? earlier.dimensions;
  const description = describeEdited(url, earlier);
  // Write the edited image to a file. As a large data URI, it would be persisted with every change of the message.
  const kept = yield* call(persistPickedFile, { uri: url, ...description });
  const media = {
    ...earlier,
    url: kept?.uri ?? url,
    uri: undefined,
    storedUrl: undefined,
    size: undefined,
    dimensions,
    ...description,
  };
  yield* send({ conversationId: convId, backEndId, content: { media, type: attachementInfo.type ?? 'image' } });
}

/** Queues an earlier message again. If its text was edited, queues the edit too: the server may have the old text. */
function* enqueueAgain(message: ChatMessage): Saga {
  const queued = { conversationId: message.conversationId, backEndId: clientId(message) };
  if (!hasServerId(message)) yield* put(actions.enqueueMessage({ kind: 'post', ...queued, isRepeat: true }));
  if (message.isTextUnsent) yield* put(actions.enqueueMessage({ kind: 'edit', ...queued }));
}

/** Resends a message with the same id, by which `deliver` notices if an earlier attempt did arrive. */
export function* resendMessage({ payload: { message } }: Request<'resendMessage'>): Saga {
  const { conversationId, messageId } = message;
  if (hasServerId(message)) {
    yield* put(actions.updateMessageText(conversationId, messageId, message.data.text ?? ''));
    return;
  }
  yield* showPending(message);
  yield* enqueueAgain(message);
}

/** Resumes the sends and deletions that were pending when the app closed, in order. */
export function* resume(): Saga {
  for (const message of yield* select(conversations.selectors.sendingMessages)) yield* enqueueAgain(message);
  for (const message of yield* select(conversations.selectors.messagesToDelete)) yield* enqueueDeletion(message);
}

export function* updateMessageText({
  payload: { conversationId, messageId, newMessage },
}: Request<'updateMessageText'>): Saga {
  const held = yield* select(conversations.selectors.messageByEitherId, conversationId, messageId);
  if (!held) return;
  if (held.resend && !hasServerId(held)) {
    yield* put(actions.resendMessage({ ...held, data: { ...held.data, text: newMessage }, isTextUnsent: true }));
    return;
  }
  yield* showEdit(held, newMessage);
  yield* put(actions.enqueueMessage({ kind: 'edit', conversationId, backEndId: clientId(held) }));
}
