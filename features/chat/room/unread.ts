import { useState } from 'react';
import type { ChatConversation } from '../data/types';

/** Where the user had stopped reading when they opened the room. It stays there, though everything counts as read now. */
export type UnreadStart = {
  /** -1 for more than the conversation tells. */
  count: number;
  lastReadId: string;
  firstUnreadId?: string;
};

export function findUnread(conversation: ChatConversation): UnreadStart | undefined {
  const { count = 0, lastMessageRead, lastMessagesId } = conversation;
  if (count === 0 || !lastMessageRead) return undefined;
  return { count, lastReadId: String(lastMessageRead), firstUnreadId: count > 0 ? lastMessagesId?.[count - 1] : undefined };
}

/** Looks once, when the conversation is first known. */
export function useUnreadStart(conversation: ChatConversation | undefined): UnreadStart | undefined {
  const [found, setFound] = useState<{ unread?: UnreadStart }>();
  if (found || !conversation) return found?.unread;
  const unread = findUnread(conversation);
  setFound({ unread });
  return unread;
}
