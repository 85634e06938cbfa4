import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { newClientId } from './clientIds';
import type { PendingMessage } from './conversation';
import * as conversations from './conversations';
import { withRichText } from './richText';
import {
  type ChatMessage,
  mediaOf,
  type MessageData,
  type MessageParent,
  type OutgoingContent,
  type ReplyTarget,
} from './types';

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

/** The message that a reply quotes. Only its ids if it is not cached any more. */
function* quote({ parentId, parentBackEndId }: ReplyTarget): Saga<MessageParent | null> {
  if (!parentId && !parentBackEndId) return null;
  const { messageById } = conversations.selectors;
  const quoted = (yield* select(messageById, parentId)) ?? (yield* select(messageById, parentBackEndId));
  if (!quoted) return { messageId: parentId, backEndId: parentBackEndId, data: {} };
  const { messageId, backEndId, data, reference, user } = quoted;
  return { messageId, backEndId, data, reference, user };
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

/** Shows a message or an edit of the user's before the server has it. */
function* show(message: Omit<ChatMessage, 'received'>): Saga {
  const conversation = yield* select(conversations.findConversation, message.conversationId);
  const data = withRichText(message.data, conversation?.users);
  yield* put(
    conversations.actions.addIncomingMessage({ ...message, data, received: false, isSending: true, resend: false }),
  );
}

/** Shows a message as pending, at the end of its conversation. */
export function* showPending(message: Omit<ChatMessage, 'received' | 'date' | 'sortDate'>): Saga {
  const sortDate = yield* nextDate(message.conversationId);
  yield* show({ ...message, date: sortDate, sortDate, isUpdated: false });
  yield* put(conversations.actions.updateConversationCount(message.conversationId));
}

/** Adds an optimistic message to its conversation before it is sent. */
export function* addMessageBeforePost({ content, conversationId, backEndId, ...target }: PendingMessage): Saga {
  yield* showPending({
    conversationId,
    messageId: backEndId,
    backEndId,
    type: typeOf(content),
    data: toData(content),
    reference: content.reference,
    messageParent: yield* quote(target),
    read: true,
    path: content.media && (mediaOf(content.media).url ?? mediaOf(content.media).uri),
    user: {
      userId: (yield* select(me.selectors.userId)) ?? '',
      shortBio: yield* select(me.selectors.shortBio),
      profile: yield* select(meProfile.selectors.profile),
    },
  });
}

/** Applies an edit optimistically, before the server has the new text. */
export const showEdit = (message: ChatMessage, text: string): Saga =>
  show({ ...message, data: { ...message.data, text }, isUpdated: true, isTextUnsent: true });
