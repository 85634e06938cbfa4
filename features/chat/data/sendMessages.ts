import * as me from '@/features/people/data/me';
import { pictures } from '@/platform/pictures';
import { call, put, select } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import type { CallResult } from '@/src/core/callResult';
import { AuthService } from '@/src/services/AuthService';
import type { Document } from '@/src/services/graphql';
import { newClientId } from './clientIds';
import { actions, type OutgoingMessage, type PendingMessage } from './conversation';
import * as conversations from './conversations';
import { POST_ATTACHEMENT, POST_GALLERY, POST_MESSAGE, UPDATE_MESSAGE } from './messages.graphql';
import { addMessageBeforePost, replyTo } from './pendingMessage';
import { withRichText } from './richText';
import { type ChatMessage, type Media, mediaOf, type MessageContent, type OutgoingContent } from './types';
import { uploadAttachement, uploadAttachements } from './uploadAttachements';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type Posted = { conversation: Record<string, { messageId: string }> };
type Ready = { document: unknown; message: object; failed?: readonly Media[] };

function* newUserClientId(): Steps<string> {
  return `${yield* select(me.selectors.userId)}_${newClientId()}`;
}

/** Shows a message at once; it is sent when everything that was sent to the conversation before has had its turn. */
function* send({ parentId, parentBackEndId, ...message }: PendingMessage): Steps {
  const outgoing = { ...message, ...replyTo({ parentId, parentBackEndId }) };
  yield* addMessageBeforePost(outgoing);
  yield* put(actions.enqueueMessage(outgoing));
}

/** One message for the pictures together, one for each video and file, and one for the text, in this order. */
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

export function* postSendMessage({ payload: { conversationId, content, additionalParams } }: Request<'postSendMessage'>): Steps {
  for (const part of splitContent(content)) {
    yield* send({ ...additionalParams, conversationId, content: part, backEndId: additionalParams.backEndId ?? (yield* newUserClientId()) });
  }
}

export function* postRecordedAudio({ payload: { audio, ...message } }: Request<'postRecordedAudio'>): Steps {
  const url = audio.path.replace(/^file:\/\/(?!\/)/, 'file:///');
  const media = { type: 'audio', url, name: audio.name, mime: `audio/${audio.name.split('.')[1]}`, size: String(audio.time) } as const;
  yield* send({ ...message, content: { media, type: 'audio' } });
}

/** Sends one medium that is ready, such as a GIF or a sticker. */
export function* postAttachement({ payload: { file, addMessagePreview, ...message } }: Request<'postAttachement'>): Steps {
  const outgoing = { ...message, content: { media: file, type: file.type ?? 'image' }, ...replyTo(message), isHidden: !addMessagePreview };
  if (addMessagePreview) yield* addMessageBeforePost(outgoing);
  yield* put(actions.enqueueMessage(outgoing));
}

export function* sendDirectMedia({ payload: { convId, url, attachementInfo, backEndId } }: Request<'sendDirectMedia'>): Steps {
  const earlier = mediaOf(attachementInfo);
  const dimensions = (yield* call(pictures.sizeOf, url)) ?? earlier.dimensions;
  const media = { ...earlier, url, uri: undefined, size: undefined, dimensions };
  yield* send({ conversationId: convId, backEndId, content: { media, type: attachementInfo.type ?? 'image' } });
}

/** What a message that failed said, to be sent once more. */
function contentOf({ data }: ChatMessage): OutgoingContent {
  if (data.attachements?.length) return { medias: data.attachements.map(mediaOf), type: data.type ?? 'image' };
  if (data.attachement) return { media: mediaOf(data.attachement), type: data.attachement.type ?? mediaOf(data.attachement).type ?? 'image' };
  return { text: data.text, type: 'text' };
}

/** Sends a message again under its own id, so that it cannot be there twice even if it had arrived after all. */
export function* resendMessage({ payload: { message } }: Request<'resendMessage'>): Steps {
  const { conversationId, messageId, messageParent } = message;
  const backEndId = message.backEndId ?? messageId;
  if (messageId !== backEndId) yield* put(actions.updateMessageText(conversationId, messageId, message.data.text ?? ''));
  else yield* send({ conversationId, backEndId, content: contentOf(message), parentId: messageParent?.messageId, parentBackEndId: messageParent?.backEndId });
}

/** Shows a message with a new text that the back end does not have yet. */
function* showEdit(message: ChatMessage, text: string): Steps {
  const conversation = yield* select(conversations.getConversationByIdSelector(), message.conversationId);
  const data = withRichText({ ...message.data, text }, conversation?.users);
  yield* put(conversations.actions.addIncomingMessage({ ...message, data, isUpdated: true, isSending: true, received: false, resend: false }));
}

export function* updateMessageText({ payload: { conversationId, messageId, newMessage } }: Request<'updateMessageText'>): Steps {
  const held = yield* select(conversations.selectors.messageById, messageId);
  if (!held) return;
  const backEndId = held.backEndId ?? messageId;
  if (held.resend && messageId === backEndId) {
    yield* put(actions.resendMessage({ ...held, data: { ...held.data, text: newMessage } }));
    return;
  }
  yield* showEdit(held, newMessage);
  yield* put(actions.enqueueMessage({ conversationId, backEndId, content: { text: newMessage }, parentId: null, isEdit: true }));
}

/** Uploads what has to be uploaded and chooses the call that fits the content; nothing when there is nothing to post. */
function* prepare({ content: { text, type, media, medias } }: OutgoingMessage): Steps<Ready | undefined> {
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
function* keepFailed(medias: readonly Media[], { conversationId, parentId, parentBackEndId }: OutgoingMessage): Steps {
  const backEndId = yield* newUserClientId();
  yield* addMessageBeforePost({ conversationId, backEndId, parentId, parentBackEndId, content: { medias, type: 'image' } });
  yield* put(conversations.actions.setResend(backEndId, true));
}

function* post(message: OutgoingMessage): Steps<CallResult | undefined> {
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

function* edit({ conversationId, backEndId, content: { text } }: OutgoingMessage): Steps<CallResult | undefined> {
  const held = yield* select(conversations.selectors.messageByClientId, conversationId, backEndId);
  if (!held) return undefined;
  // Its first text may have been sent, and come back, since the user changed it.
  if (held.received || !held.isSending) yield* showEdit(held, text ?? '');
  const name = held.messageId === backEndId ? { backEndId } : { messageId: held.messageId };
  return yield* AuthService.getService().mutate(UPDATE_MESSAGE, { conversationId, text, ...name });
}

/** Whatever happens, the message ends as sent or with the mark that lets the user send it again. */
export function* deliver({ payload: message }: Request<'enqueueMessage'>): Steps {
  let isSent = false;
  try {
    const result = yield* message.isEdit ? edit(message) : post(message);
    isSent = result?.ok === true;
  } finally {
    yield* put(conversations.actions.setResend(message.backEndId, !isSent));
  }
}
