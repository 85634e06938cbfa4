/** Turns what the back end sends into the messenger's own records; nothing behind this door meets a raw answer. */
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { ResultOf } from '@/src/services/graphql';
import type { LoadedConversation } from './conversationLists';
import type { CONVERSATION, MESSAGE } from './fragments.graphql';
import { withRichText } from './richText';
import type { ChatMessage, ChatUser, MessageData } from './types';

export type WireMessage = ResultOf<typeof MESSAGE>;
export type WireConversation = ResultOf<typeof CONVERSATION>;

/** Messages are written by apps of every age: what is not of the form that this one reads is left out. */
function toData(text: string | null | undefined): MessageData {
  const data = parseJson<unknown>(text, {});
  if (!isRecord(data)) return {};
  const gallery = isRecord(data.attachements) ? data.attachements.payload : data.attachements;
  if (typeof data.text !== 'string') delete data.text;
  if (!isRecord(data.attachement)) delete data.attachement;
  if (Array.isArray(gallery)) data.attachements = gallery.filter(isRecord);
  else delete data.attachements;
  return data;
}

/** `users` are the people whose mentions are looked for in the text. */
export function toMessage(wire: WireMessage, users?: readonly ChatUser[] | null): ChatMessage {
  const data = toData(wire.data);
  const parent = wire.messageParent;
  return {
    ...wire,
    messageId: Number(wire.messageId) ? String(wire.messageId) : wire.backEndId,
    data: data.attachement ? data : withRichText(data, users),
    messageParent: parent && { ...parent, data: toData(parent.data) },
    reference: wire.reference ?? data.reference,
    sortDate: new Date(wire.date).getTime() || 0,
    received: true,
    resend: false,
  };
}

export const toConversation = (wire: WireConversation): LoadedConversation => ({
  ...wire,
  lastMessage: wire.lastMessage && toMessage(wire.lastMessage, wire.users),
});
