/**
 * What is unread follows from two things that the back end gives with a conversation: the ids of its newest messages,
 * newest first, and the last one that the user has read. Live events keep the two up to date.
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
export function messageArrived({ lastMessagesId, lastMessageRead }: Window, messageId: string, isRead: boolean): Partial<Unread> {
  const ids = lastMessagesId ?? [];
  if (Number(messageId) <= Number(ids[0] ?? 0)) return {};
  return counted({ lastMessagesId: [messageId, ...ids].slice(0, LONGEST), lastMessageRead: isRead ? messageId : lastMessageRead || '0' });
}

export function messageRemoved({ lastMessagesId, lastMessageRead }: Window, messageId: string): Partial<Unread> {
  const place = lastMessagesId?.indexOf(messageId) ?? -1;
  if (place === -1) return {};
  const ids = lastMessagesId!.filter((id) => id !== messageId);
  return counted({ lastMessagesId: ids, lastMessageRead: lastMessageRead === messageId ? (ids[place] ?? '0') : lastMessageRead });
}

/** The user has read up to a message, here or on another device. They never go back to having read less. */
export function readUpTo({ lastMessagesId, lastMessageRead }: Window, messageId?: string): Partial<Unread> {
  const ids = lastMessagesId ?? [];
  const read = Number(messageId ?? ids[0]) || Infinity;
  if (read <= Number(lastMessageRead)) return {};
  const place = ids.findIndex((id) => Number(id) <= read);
  return place === -1 ? {} : counted({ lastMessagesId, lastMessageRead: ids[place] });
}

/**
 * A list was asked for, and before it came live events have changed the conversation: what has arrived meanwhile is laid
 * over the answer, and what the user has read, whether the back end knows it yet or not.
 */
export function overtake<C extends Partial<ChatConversation>>(loaded: C, before?: ChatConversation, now?: ChatConversation): C {
  if (!now) return loaded;
  const ids = loaded.lastMessagesId ?? [];
  const isNews = (id: string) => Number(id) > Number(ids[0] ?? 0) && !before?.lastMessagesId?.includes(id);
  const arrived = before === now ? [] : (now.lastMessagesId ?? []).filter(isNews);
  const current = arrived.length > 0 ? { ...loaded, lastMessagesId: [...arrived, ...ids], lastMessage: now.lastMessage } : loaded;
  return Number(now.lastMessageRead) > 0 ? { ...current, ...readUpTo(current, now.lastMessageRead!) } : current;
}
