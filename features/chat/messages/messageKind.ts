import type { Translate } from '@/src/core/translate';
import {
  type ChatMessage,
  type ChatReference,
  type Media,
  mediaOf,
  type MessageAttachment,
  MessageTypes,
} from '../data/types';
import { messageText } from '../data/messageText';

/** The names of the components that can render a message. */
export type MessageKind =
  | 'AskFinish'
  | 'MessageAudio'
  | 'MessageFile'
  | 'MessageGallery'
  | 'MessageImage'
  | 'MessageMediaReference'
  | 'MessageNotification'
  | 'MessageReference'
  | 'MessageSticker'
  | 'MessageSuggestions'
  | 'MessageTags'
  | 'MessageText'
  | 'MessageVideo';

/** A message's kind, plus the data that this kind renders. */
export type Content = {
  kind: MessageKind;
  attachement?: Media;
  /** The attachment's type, such as "image". */
  messageType?: string;
  attachements?: readonly MessageAttachment[];
  reference?: ChatReference;
  references?: readonly ChatReference[];
};

const ATTACHMENT_KINDS: Readonly<Record<string, MessageKind>> = {
  audio: 'MessageAudio',
  file: 'MessageFile',
  image: 'MessageImage',
  video: 'MessageVideo',
  sticker: 'MessageSticker',
  tags: 'MessageTags',
};

type Referring = { reference?: ChatReference | null; payload?: { reference?: ChatReference | null } | null };
const referenceOf = ({ reference, payload }: Referring) => reference ?? payload?.reference;

type List = readonly MessageAttachment[] & { payload?: readonly MessageAttachment[] };

/** Determines a message's kind from its data, which may be malformed. Undefined for an unknown kind. */
export function contentOf({ data, type, reference }: ChatMessage): Content | undefined {
  const { attachement: single, references, suggestion } = data;
  const list = (data.attachements as List | null | undefined)?.payload ?? data.attachements;
  if (reference) return { kind: 'MessageReference', reference };
  if (data.text && !single && !list && !references)
    return { kind: type === MessageTypes.NOTIFICATION ? 'MessageNotification' : 'MessageText' };
  if (suggestion) return { kind: 'MessageSuggestions' };

  const shape = single?.type ?? data.type ?? type ?? '';
  if (shape === 'ask_finish') return { kind: 'AskFinish' };
  const subject = data.isReference ? referenceOf((list?.[0] ?? single ?? {}) as Referring) : undefined;
  const attachement = single ? mediaOf(single) : undefined;
  if (subject)
    return {
      kind: 'MessageMediaReference',
      reference: subject,
      attachement,
      attachements: list ?? undefined,
      messageType: shape,
    };
  if (attachement)
    return Object.hasOwn(ATTACHMENT_KINDS, shape)
      ? { kind: ATTACHMENT_KINDS[shape]!, attachement, messageType: shape }
      : undefined;
  if (!list) return references ? { kind: 'MessageReference', references } : undefined;
  if (shape !== 'image') return undefined;
  return list.length === 1
    ? { kind: 'MessageImage', attachement: mediaOf(list[0]!), messageType: shape }
    : { kind: 'MessageGallery', attachements: list };
}

/** A message's display text. The question assistant's messages may include the user's first name. */
export function shownText(
  t: Translate,
  { data }: Pick<ChatMessage, 'data'>,
  firstName: string | null | undefined,
): string {
  const text = messageText(t, data);
  return data.addName ? text.replace('${firstname}', () => firstName ?? '') : text;
}

export const isUnsent = ({ isSending, resend }: ChatMessage) => Boolean(isSending || resend);

export const isForwarded = ({ messageParentId }: ChatMessage) =>
  Number(messageParentId) === -1 && messageParentId !== null;

/** Whether a message is neither a reply nor forwarded. An image in such a message is shown without a bubble. */
export const isStandalone = (message: ChatMessage) => !message.messageParent && !isForwarded(message);
