import { useRef } from 'react';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as conversation from '../../data/conversation';
import type { Row } from './rows';

/** Asks for the messages beyond what the room shows, in both directions where there are any. */
export function usePaging(conversationId: string, rows: readonly Row[]) {
  const dispatch = useAppDispatch();
  const isLoading = useSelect(conversation.selectors.loadingMessages);
  const askedAt = useRef<string>(undefined);
  return function loadMore() {
    const place = `${rows[0]?.messageId} ${rows.at(-1)?.messageId}`;
    // Asking again would begin the page anew, and on a slow network it would never come.
    if (isLoading && askedAt.current === place) return;
    askedAt.current = place;
    dispatch(conversation.actions.requestFetchConversation(rows.length, conversationId));
  };
}
