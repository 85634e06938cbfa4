import { useRef } from 'react';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import * as conversation from '../../data/conversation';
import type { Row } from './rows';

/** Returns a function that loads the next page of older messages, and of newer ones if any are missing. */
export function usePaging(conversationId: string, rows: readonly Row[]) {
  const dispatch = useAppDispatch();
  const isLoading = useSelect(conversation.selectors.loadingMessages);
  const askedAt = useRef<string>(undefined);
  return function loadMore() {
    const place = `${rows[0]?.messageId} ${rows.at(-1)?.messageId}`;
    // Scrolling calls this repeatedly. Asking for the same page again would restart the request in flight.
    if (isLoading && askedAt.current === place) return;
    askedAt.current = place;
    dispatch(conversation.actions.requestFetchConversation(rows.length, conversationId));
  };
}
