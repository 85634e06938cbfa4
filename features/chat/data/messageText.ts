import { getFullName } from '@/src/core/getFullName';
import type { Translate } from '@/src/core/translate';
import type { ChatMessage, ChatUser, MessageData } from './types';

/** A message's display text. With `localize`, `text` is a translation key. */
export function messageText(t: Translate, { text, localize }: MessageData): string {
  if (!text) return '';
  return localize ? t(text) : text;
}

/** The text with which the assistant bot tells the user which expert their question was forwarded to. */
export const expertAskedText = (t: Translate, { profile }: MessageData): string =>
  t('ask_expert_sent') + getFullName({ profile } as ChatUser) + t('ask_expert_sent_end');

type Added = {
  t: Translate;
  /** The system message's translation key. */
  text: string;
  userIds?: readonly (string | number)[] | null;
  /** The users who were added to the group. */
  users?: readonly ChatUser[] | null;
};

/** Lists up to three added users by name, e.g. "Ann and Theo". More users are only counted. */
export function getUsersWording({ t, text, userIds, users }: Added): string {
  const count = userIds?.length ?? 0;
  const names = count <= 3 ? (users ?? []).map((user) => getFullName(user)) : [];
  const joined = names.map((name, index) => {
    if (index === 0) return name;
    return t(index === count - 1 ? 'message_notification_and' : 'message_notification_separator') + name;
  });
  return joined.join('') || t(text + (count > 1 ? '_users' : '_user'), { length: count });
}

/** One line for a system message, such as "Alice added Emma and Theo". */
export function getNotificationLabel(
  t: Translate,
  text: string | null | undefined,
  message: Pick<ChatMessage, 'data' | 'user'>,
  members: readonly ChatUser[] = [],
): string {
  if (!text?.includes('message_add_users')) return text ? t(text) : '';
  const userIds = message.data.userIds ?? [];
  const author = members.find(({ userId }) => userId === message.user?.userId);
  const added = members.filter(({ userId }) => userIds.some((id) => Number(id) === Number(userId)));
  return t(`${text}_start`, { userName: getFullName(author) }) + getUsersWording({ t, text, userIds, users: added });
}
