import { useState } from 'react';
import { useSelect } from '@/common/components/connected';
import { getConversationByIdSelector } from '../../data/conversations';
import { countAfter } from './rows';

const findConversation = getConversationByIdSelector();

/** How many messages have come since the reader left the end of the conversation. */
export function useNewsCount(conversationId: string, isAway: boolean): number {
  const conversation = useSelect(findConversation, conversationId);
  const newestId = conversation?.lastMessagesId?.[0];
  const [seenId, setSeenId] = useState(newestId);
  if (seenId !== newestId && (!isAway || !seenId)) setSeenId(newestId);
  return isAway && seenId ? countAfter(conversation, seenId) : 0;
}
