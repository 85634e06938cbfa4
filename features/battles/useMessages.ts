import { useState } from 'react';
import { useSelect } from '@/common/components/connected';
import { createSearchConversationIdsSelector } from '@/features/chat/data/conversations';

/** Finds a conversation for a quiz challenge: the newest match for the search text, e.g. a member's name. */
export function useMessages(text: string): { conversationId?: string } {
  const [selectIds] = useState(createSearchConversationIdsSelector);
  return { conversationId: useSelect(selectIds, text)[0] };
}
