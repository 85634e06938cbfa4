/** Tracks unread messages: the messages in `lastMessagesId` that are newer than `lastMessageRead`. */
import type { ChatConversation } from './types';

type ReadState = Pick<ChatConversation, 'lastMessagesId' | 'lastMessageRead'>;
type Unread = ReadState & { count: number };

const MAX_RECENT_IDS = 50;

/** The number of unread messages. -1 (unknown) if `lastMessagesId` does not reach back to the last read message. */
export function countUnread({ lastMessagesId, lastMessageRead }: ReadState): number {
  if (!lastMessagesId?.length || !lastMessageRead) return 0;
  return String(lastMessageRead) === '0' ? lastMessagesId.length : lastMessagesId.indexOf(String(lastMessageRead));
}

/** The last read message or, if it was deleted, the one before it. "0" if there is none. */
export function existingLastRead({ lastMessagesId, lastMessageRead }: ReadState): ReadState['lastMessageRead'] {
  if (!lastMessagesId?.length || !lastMessageRead || lastMessagesId.includes(lastMessageRead)) return lastMessageRead;
  const earlier = lastMessagesId.find((id) => Number(id) <= Number(lastMessageRead));
  // A shorter list contains all messages of the conversation.
  return earlier ?? (lastMessagesId.length < MAX_RECENT_IDS ? '0' : lastMessageRead);
}

const counted = (readState: ReadState): Unread => ({ ...readState, count: countUnread(readState) });

/** Updates the unread state for a new message. Duplicate and out-of-order messages are ignored. */
export function messageArrived(
  { lastMessagesId, lastMessageRead }: ReadState,
  messageId: string,
  isRead: boolean,
): Partial<Unread> {
  const ids = lastMessagesId ?? [];
  if (ids.includes(messageId) || Number(messageId) <= Number(ids.find(Number))) return {};
  return counted({
    lastMessagesId: [messageId, ...ids].slice(0, MAX_RECENT_IDS),
    lastMessageRead: isRead ? messageId : lastMessageRead || '0',
  });
}

export function messageRemoved({ lastMessagesId, lastMessageRead }: ReadState, messageId: string): Partial<Unread> {
  const place = lastMessagesId?.indexOf(messageId) ?? -1;
  if (place === -1) return {};
  const ids = lastMessagesId!.filter((id) => id !== messageId);
  return counted({
    lastMessagesId: ids,
    lastMessageRead: lastMessageRead === messageId ? (ids[place] ?? '0') : lastMessageRead,
  });
}

/** Replaces a message's temporary id (`backEndId`) with its server id, so that the message is not counted twice. */
export function serverIdAssigned(
  { lastMessagesId, lastMessageRead }: ReadState,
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

/** Marks messages as read up to `messageId`, by default the newest. The read position never moves backwards. */
export function readUpTo(
  { lastMessagesId, lastMessageRead }: ReadState,
  messageId = lastMessagesId?.[0],
): Partial<Unread> {
  const ids = lastMessagesId ?? [];
  const place = ids.findIndex((id) => id === messageId || Number(id) <= Number(messageId));
  const isRead =
    Number(messageId) <= Number(lastMessageRead) || ids.slice(0, place + 1).includes(String(lastMessageRead));
  return place === -1 || isRead ? {} : counted({ lastMessagesId, lastMessageRead: ids[place] });
}

/** Corrects a loaded conversation: messages may have arrived or been read while the request was in flight. */
export function mergeLocalState<C extends Partial<ChatConversation>>(
  loaded: C,
  before?: ChatConversation,
  now?: ChatConversation,
): C {
  if (!now) return loaded;
  const ids = loaded.lastMessagesId ?? [];
  const last = loaded.lastMessage;
  const { lastMessagesId, lastMessageRead } = {
    ...now,
    ...(last?.backEndId && serverIdAssigned(now, last.backEndId, last.messageId)),
  };
  const isAhead = (now.lastMessage?.sortDate ?? 0) > (last?.sortDate ?? 0);
  const isNewer = (id: string, place: number) =>
    Number(id) ? Number(id) > Number(ids[0] ?? 0) : isAhead && !lastMessagesId!.slice(0, place + 1).includes(ids[0]!);
  const isNewArrival = (id: string, place: number) => isNewer(id, place) && !before?.lastMessagesId?.includes(id);
  const arrived = before === now ? [] : (lastMessagesId ?? []).filter(isNewArrival);
  const current =
    arrived.length > 0 ? { ...loaded, lastMessagesId: [...arrived, ...ids], lastMessage: now.lastMessage } : loaded;
  return lastMessageRead ? { ...current, ...readUpTo(current, lastMessageRead) } : current;
}
