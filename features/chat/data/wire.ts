/** Converts messages and conversations from the server to the types that the store uses. */
import { storedUrl } from '@/features/media/data/fileName';
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { ResultOf } from '@/src/services/graphql';
import type { LoadedConversation } from './conversationLists';
import type { CONVERSATION, LIVE_MESSAGE } from './fragments.graphql';
import { withRichText } from './richText';
import type { ChatMessage, ChatUser, LastMessage, Media, MessageAttachment, MessageData } from './types';
import { existingLastRead } from './unread';

export type WireMessage = ResultOf<typeof LIVE_MESSAGE>;
export type WireConversation = ResultOf<typeof CONVERSATION> & { lastMessagesId?: readonly string[] };

function withFullUrl<M extends Media>(media: M): M {
  const isName = typeof media.url === 'string' && media.url !== '' && !media.url.includes('/');
  return isName ? { ...media, url: storedUrl(media.url!) } : media;
}

const toAttachment = (attachment: MessageAttachment): MessageAttachment =>
  isRecord(attachment.payload) ? { ...attachment, payload: withFullUrl(attachment.payload) } : withFullUrl(attachment);

/** Parses a message's JSON data. Any app version may have written it, so malformed fields are dropped. */
function toData(text: string | null | undefined): MessageData {
  const data = parseJson<unknown>(text, {});
  if (!isRecord(data)) return {};
  const gallery = isRecord(data.attachements) ? data.attachements.payload : data.attachements;
  if (typeof data.text !== 'string') delete data.text;
  if (isRecord(data.attachement)) data.attachement = toAttachment(data.attachement);
  else delete data.attachement;
  if (Array.isArray(gallery)) data.attachements = gallery.filter(isRecord).map(toAttachment);
  else delete data.attachements;
  return data;
}

/** The id that the server assigned to a message or, until then, the `backEndId` that the sending device chose. */
export const idOf = ({ messageId, backEndId }: Pick<WireMessage, 'messageId' | 'backEndId'>) =>
  Number(messageId) ? String(messageId) : (backEndId ?? '');

/** Converts the fields that all messages from the server have, whichever query or subscription returned them. */
function convert(
  wire: Pick<WireMessage, 'messageId' | 'backEndId' | 'data' | 'date'>,
  users?: readonly ChatUser[] | null,
) {
  const data = toData(wire.data);
  return {
    messageId: idOf(wire),
    data: data.attachement ? data : withRichText(data, users),
    sortDate: new Date(wire.date).getTime() || 0,
    received: true,
    resend: false,
  };
}

/** Converts a server message. `users` are the members whose mentions are detected in the text. */
export function toMessage(wire: WireMessage, users?: readonly ChatUser[] | null): ChatMessage {
  const converted = convert(wire, users);
  const { messageParent: parent, messageParentId } = wire;
  const parentId = Number(messageParentId) > 0 ? String(messageParentId) : null;
  return {
    ...wire,
    ...converted,
    messageParent: parent && { ...parent, messageId: parentId, data: toData(parent.data) },
    reference: wire.reference ?? converted.data.reference,
  };
}

function toLastMessage({ lastMessage: wire, conversationId, users }: WireConversation): LastMessage | null {
  if (!wire) return null;
  const converted = convert(wire, users);
  return { ...wire, ...converted, conversationId, reference: wire.reference ?? converted.data.reference };
}

export const toConversation = (wire: WireConversation): LoadedConversation => ({
  ...wire,
  lastMessage: toLastMessage(wire),
  lastMessageRead: existingLastRead(wire),
});
