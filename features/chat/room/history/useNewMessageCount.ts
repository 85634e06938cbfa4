import { useState } from 'react';
import { useSelect } from '@/src/state/storeHooks';
import { findConversation } from '../../data/conversations';
import { countAfter } from './rows';

/** Counts the messages that arrived since the user scrolled away from the end. */
export function useNewMessageCount(conversationId: string, isAway: boolean): number {
  const conversation = useSelect(findConversation, conversationId);
  const newestId = conversation?.lastMessagesId?.[0];
  const [seenId, setSeenId] = useState(newestId);
  if (seenId !== newestId && (!isAway || !seenId)) setSeenId(newestId);
  return isAway && seenId ? countAfter(conversation, seenId) : 0;
}
