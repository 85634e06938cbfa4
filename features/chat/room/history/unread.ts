import { useEffect, useState } from 'react';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { actions } from '../../data/conversations';
import type { ChatConversation } from '../../data/types';
import type { Row } from './rows';

/** Where the unread messages begin. Kept after they are read, so that the divider stays in place. */
export type UnreadStart = {
  count: number;
  /** True if there are more unread messages than `count`. */
  hasMore: boolean;
  lastReadId: string;
  /** The message to jump to: the first unread one or, if its id is not known, the last read one. */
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

/** Finds the first unread message when the conversation loads, and again whenever its unread count rises from zero. */
export function useUnreadStart(conversation: ChatConversation | undefined): UnreadStart | undefined {
  const [found, setFound] = useState<{ unread?: UnreadStart; isAllRead: boolean }>();
  if (!conversation) return found?.unread;
  const isAllRead = !conversation.count;
  if (found?.isAllRead === isAllRead) return found.unread;
  const unread = isAllRead ? found?.unread : findUnread(conversation);
  setFound({ unread, isAllRead });
  return unread;
}

/** How long the "unread messages" pop-up is shown. */
export const POP_UP_DURATION_MS = 5000;

/** Returns a function that shows a "jump to unread" pop-up if the first unread message is above the viewport. */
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
        timer: POP_UP_DURATION_MS,
        rightIcon: 'up-open',
        action: actions.requestGoToMessage(unread.startId, conversationId),
      }),
    );
  };
}
