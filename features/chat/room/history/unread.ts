import { useEffect, useState } from 'react';
import { useLocalize, useAppDispatch } from '@/common/components/connected';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import * as app from '@/src/state/app';
import { actions } from '../../data/conversations';
import type { ChatConversation } from '../../data/types';
import type { Row } from './rows';

/** Where the user had stopped reading. It stays there when everything has been read. */
export type UnreadStart = {
  count: number;
  /** There are more than the conversation tells. */
  hasMore: boolean;
  lastReadId: string;
  /** The first unread message or, when it is further back than the conversation tells, the one before it. */
  startId: string;
};

export function findUnread({ count = 0, lastMessageRead, lastMessagesId }: ChatConversation): UnreadStart | undefined {
  if (count === 0 || !lastMessageRead || !lastMessagesId) return undefined;
  const lastReadId = String(lastMessageRead);
  const hasMore = count < 0;
  return {
    count: hasMore ? lastMessagesId.length : count,
    hasMore,
    lastReadId,
    startId: (hasMore ? undefined : lastMessagesId[count - 1]) ?? lastReadId,
  };
}

/** Looks when the conversation is first known, and again when something comes that the reader does not see. */
export function useUnreadStart(conversation: ChatConversation | undefined): UnreadStart | undefined {
  const [found, setFound] = useState<{ unread?: UnreadStart; isAllRead: boolean }>();
  if (!conversation) return found?.unread;
  const isAllRead = !conversation.count;
  if (found?.isAllRead === isAllRead) return found.unread;
  const unread = isAllRead ? found?.unread : findUnread(conversation);
  setFound({ unread, isAllRead });
  return unread;
}

/** Milliseconds that the way to the first unread message is offered. */
export const OFFERED = 5000;

/** Offers to go to the first unread message when the list has opened below it. */
export function useUnreadOffer(conversationId: string, unread: UnreadStart | undefined) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const [isOffered, setIsOffered] = useState(false);
  const isScreenFocused = useIsScreenFocused();
  useEffect(() => {
    if (!isOffered || !isScreenFocused) return undefined;
    return () => {
      dispatch(app.actions.setNotificationPopUp());
    };
  }, [isOffered, isScreenFocused, dispatch]);

  return function offer(rows: readonly Row[], firstVisible: number) {
    if (!unread || unread.count < 2 || isOffered) return;
    const start = rows.findIndex(({ messageId }) => messageId === unread.startId);
    if (start >= firstVisible) return;
    setIsOffered(true);
    dispatch(
      app.actions.setNotificationPopUp({
        text: t('messages_unread_count', { count: unread.count + (unread.hasMore ? '+' : '') }),
        type: 'info',
        timer: OFFERED,
        rightIcon: 'up-open',
        action: actions.requestGoToMessage(unread.startId, conversationId),
      }),
    );
  };
}
