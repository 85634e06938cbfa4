import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { newClientId } from './clientIds';
import type { PendingMessage, Post } from './conversation';
import * as conversations from './conversations';
import { withRichText } from './richText';
import { type ChatMessage, mediaOf, type MessageData, type MessageParent, type OutgoingContent } from './types';

const findConversation = conversations.getConversationByIdSelector();

export function* newMessageClientId(): Saga<string> {
  return `${yield* select(me.selectors.userId)}_${newClientId()}`;
}

/** Builds the `data` that the server will return, so that a message renders the same before and after it is sent. */
function toData({ text, type, media, medias, reference }: OutgoingContent): MessageData {
  if (reference) return {};
  if (medias) return { text, attachements: medias.map((payload) => ({ payload })), type };
  if (media) return { text, attachement: { ...(type && { type: type as 'image' }), payload: mediaOf(media) } };
  return { text, type: type ?? 'text' };
}

type Target = { parentId?: string | number | null; parentBackEndId?: string | null };

/** The quoted message's two ids: the server's (null until it is assigned) and the sending device's (`backEndId`). */
export function replyTo({ parentId, parentBackEndId }: Target): Pick<Post, keyof Target> {
  const number = String(parentId) === parentBackEndId ? NaN : Number.parseInt(String(parentId), 10);
  return { parentId: number || null, parentBackEndId };
}

function* quote({ parentId, parentBackEndId }: Target): Saga<MessageParent | null> {
  const byNumber = parentId ? yield* select(conversations.selectors.messageById, parentId) : undefined;
  const quoted =
    byNumber ?? (parentBackEndId ? yield* select(conversations.selectors.messageById, parentBackEndId) : undefined);
  return quoted
    ? {
        messageId: quoted.messageId,
        backEndId: quoted.backEndId,
        data: quoted.data,
        reference: quoted.reference,
        user: quoted.user,
      }
    : null;
}

/** A timestamp later than the newest cached message, even when the device's clock is slow. */
function* nextDate(conversationId: string): Saga<number> {
  const newest = yield* select(conversations.selectors.newestMessage, conversationId);
  return Math.max(Date.now(), (newest?.sortDate ?? 0) + 1);
}

/** Extracts the content to send from an unsent message. */
export function contentOf({ data, reference }: ChatMessage): OutgoingContent {
  if (reference) return { reference };
  if (data.attachements?.length) return { medias: data.attachements.map(mediaOf), type: data.type ?? 'image' };
  if (data.attachement)
    return {
      media: mediaOf(data.attachement),
      type: data.attachement.type ?? mediaOf(data.attachement).type ?? 'image',
    };
  return { text: data.text, type: 'text' };
}

function typeOf({ media, medias, reference }: OutgoingContent): ChatMessage['type'] {
  if (reference) return 'REFERENCE';
  return media || medias ? 'ATTACHMENT' : 'TEXT';
}

/** Adds an optimistic message to its conversation before it is sent. */
export function* addMessageBeforePost(pending: PendingMessage): Saga {
  const { content, conversationId, backEndId, isTextUnsent = false } = pending;
  const conversation = yield* select(findConversation, conversationId);
  const sortDate = yield* nextDate(conversationId);
  const message: ChatMessage = {
    conversationId,
    messageId: backEndId,
    backEndId,
    type: typeOf(content),
    data: withRichText(toData(content), conversation?.users),
    reference: content.reference,
    date: sortDate,
    sortDate,
    messageParent: yield* quote(pending),
    read: true,
    received: false,
    isSending: true,
    isTextUnsent,
    resend: false,
    path: content.media && (mediaOf(content.media).url ?? mediaOf(content.media).uri),
    user: {
      userId: (yield* select(me.selectors.userId)) ?? '',
      shortBio: yield* select(me.selectors.shortBio),
      profile: yield* select(meProfile.selectors.profile),
    },
  };
  yield* put(conversations.actions.addIncomingMessage(message));
  yield* put(conversations.actions.updateConversationCount(conversationId));
}

/** Applies an edit optimistically, before the server has the new text. */
export function* showEdit(message: ChatMessage, text: string): Saga {
  const conversation = yield* select(findConversation, message.conversationId);
  const data = withRichText({ ...message.data, text }, conversation?.users);
  yield* put(
    conversations.actions.addIncomingMessage({
      ...message,
      data,
      isUpdated: true,
      isTextUnsent: true,
      isSending: true,
      received: false,
      resend: false,
    }),
  );
}
