import { ICON_NAMES, type IconName } from '@/common/components/icons/Icon';
import type { Translate } from '@/src/core/translate';
import { expertAskedText, getNotificationLabel, messageText } from './data/messageText';
import type { ChatConversation, ChatReference, LastMessage } from './data/types';

const ICONS: Readonly<Record<string, IconName>> = {
  answer: ICON_NAMES.COMMENT,
  audio: ICON_NAMES.MICROPHONE,
  video: ICON_NAMES.VIDEO,
  file: ICON_NAMES.ATTACHMENT,
  image: ICON_NAMES.IMAGE,
  insight: ICON_NAMES.DATA,
  lesson: ICON_NAMES.LEARN,
  question: ICON_NAMES.TIME,
  setUp: ICON_NAMES.ADD_PHOTO,
  sticker: ICON_NAMES.STICKERS,
  tags: ICON_NAMES.OPTION,
  vmPic: ICON_NAMES.IMAGE,
  poll: ICON_NAMES.POLL,
  battle: ICON_NAMES.BATTLE,
  battleQuiz: ICON_NAMES.BATTLE,
  card: ICON_NAMES.DATA,
};

/** The icon for a message or document type. */
export function getIcon(type: string | null | undefined): IconName | undefined {
  if (type && Object.hasOwn(ICONS, type)) return ICONS[type];
  console.warn(`WARNING: no Icon for type: ${type}`);
  return undefined;
}

/** The translated label of a message type, such as "Photo". */
export const getLabel = (t: Translate, type: string) => t(`chat_${type}_message`);

export type Preview = { text: string; icon?: IconName };

const ofKind = (t: Translate, type: string | null | undefined): Preview =>
  type ? { text: getLabel(t, type), icon: getIcon(type) } : { text: '' };

/** All event types share the calendar icon. */
const iconOf = ({ notion, type }: Partial<ChatReference>) =>
  notion === 'Event' ? ICON_NAMES.PLANNING : type ? getIcon(type) : undefined;

/** A one-line preview of a message. */
export function previewOf(
  t: Translate,
  message: LastMessage | null | undefined,
  members?: ChatConversation['users'],
): Preview {
  const { data, reference, type } = message ?? {};
  if (!message || !data) return { text: '' };
  if (type === 'NOTIFICATION' && data.isLocalized)
    return { text: getNotificationLabel(t, data.text, message, members ?? undefined) };
  // A message that shares content. The title is missing if the user may not access that content.
  if (reference)
    return {
      text: reference.title?.trim() || messageText(t, data) || ofKind(t, reference.type).text,
      icon: iconOf(reference),
    };
  if (data.attachement || data.attachements)
    return ofKind(t, data.type ?? (data.attachement ?? data.attachements?.[0])?.type);
  if (data.type === 'ask_finish') return { text: expertAskedText(t, data) };
  if (data.references?.length) return ofKind(t, data.references[0]!.type);
  return data.text ? { text: messageText(t, data) } : ofKind(t, data.type);
}

/** The typing indicator in the conversation list: "Someone is typing…", or just "is typing…" in a one-to-one chat. */
export function typingText(t: Translate, isGroup: boolean): string {
  return isGroup ? t('chat_isTyping', { firstName: t('someone') }) : t('chat_isTyping').replace('{firstName} ', '');
}
