/**
 * What is unread follows from two things that the back end gives with a conversation: the ids of its newest messages,
 * newest first, and the last one that the user has read. Live events keep the two up to date. A live message without a
 * server id is listed under its client id until the server id is known.
 */
import type { ChatConversation } from './types';

type Window = Pick<ChatConversation, 'lastMessagesId' | 'lastMessageRead'>;
type Unread = Window & { count: number };

const LONGEST = 50;

/** -1 when the last message read lies further back than the back end tells. */
export function countUnread({ lastMessagesId, lastMessageRead }: Window): number {
  if (!lastMessagesId?.length || !lastMessageRead) return 0;
  return String(lastMessageRead) === '0' ? lastMessagesId.length : lastMessagesId.indexOf(String(lastMessageRead));
}

const counted = (window: Window): Unread => ({ ...window, count: countUnread(window) });

/** A message has arrived. One that comes again, or late, changes nothing. */
export function messageArrived(
  { lastMessagesId, lastMessageRead }: Window,
  messageId: string,
  isRead: boolean,
): Partial<Unread> {
  const ids = lastMessagesId ?? [];
  if (ids.includes(messageId) || Number(messageId) <= Number(ids.find(Number))) return {};
  return counted({
    lastMessagesId: [messageId, ...ids].slice(0, LONGEST),
    lastMessageRead: isRead ? messageId : lastMessageRead || '0',
  });
}

export function messageRemoved({ lastMessagesId, lastMessageRead }: Window, messageId: string): Partial<Unread> {
  const place = lastMessagesId?.indexOf(messageId) ?? -1;
  if (place === -1) return {};
  const ids = lastMessagesId!.filter((id) => id !== messageId);
  return counted({
    lastMessagesId: ids,
    lastMessageRead: lastMessageRead === messageId ? (ids[place] ?? '0') : lastMessageRead,
  });
}

/** A message that was listed under its client id has got its server id. */
export function messageNumbered(
  { lastMessagesId, lastMessageRead }: Window,
  backEndId: string,
  messageId: string,
): Partial<Unread> {
  if (Number(backEndId) || !lastMessagesId?.includes(backEndId)) return {};
  const rename = (id: string) => (id === backEndId ? messageId : id);
  return counted({
    lastMessagesId: [...new Set(lastMessagesId.map(rename))],
    lastMessageRead: lastMessageRead && rename(lastMessageRead),
  });
}

/** The user has read up to a message, or the newest one, here or on another device. They never go back to having read less. */
export function readUpTo(
  { lastMessagesId, lastMessageRead }: Window,
  messageId = lastMessagesId?.[0],
): Partial<Unread> {
  const ids = lastMessagesId ?? [];
  const place = ids.findIndex((id) => id === messageId || Number(id) <= Number(messageId));
  const isRead =
    Number(messageId) <= Number(lastMessageRead) || ids.slice(0, place + 1).includes(String(lastMessageRead));
  return place === -1 || isRead ? {} : counted({ lastMessagesId, lastMessageRead: ids[place] });
}

/**
 * A list was asked for, and before it came live events have changed the conversation: what has arrived meanwhile is laid
 * over the answer, and what the user has read, whether the back end knows it yet or not.
 */
export function overtake<C extends Partial<ChatConversation>>(
  loaded: C,
  before?: ChatConversation,
  now?: ChatConversation,
): C {
  if (!now) return loaded;
  const ids = loaded.lastMessagesId ?? [];
  const last = loaded.lastMessage;
  const { lastMessagesId, lastMessageRead } = {
    ...now,
    ...(last?.backEndId && messageNumbered(now, last.backEndId, last.messageId)),
  };
  const isAhead = (now.lastMessage?.sortDate ?? 0) > (last?.sortDate ?? 0);
  const isNewer = (id: string, place: number) =>
    Number(id) ? Number(id) > Number(ids[0] ?? 0) : isAhead && !lastMessagesId!.slice(0, place + 1).includes(ids[0]!);
  const isNews = (id: string, place: number) => isNewer(id, place) && !before?.lastMessagesId?.includes(id);
  const arrived = before === now ? [] : (lastMessagesId ?? []).filter(isNews);
  const current =
    arrived.length > 0 ? { ...loaded, lastMessagesId: [...arrived, ...ids], lastMessage: now.lastMessage } : loaded;
  return lastMessageRead ? { ...current, ...readUpTo(current, lastMessageRead) } : current;
}
