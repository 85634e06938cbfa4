import { useState } from 'react';
import { useSelect } from '@/common/components/connected';
import { createSearchConversationIdsSelector } from '@/features/chat/data/conversations';

/** Finds the conversation for a quiz challenge: the newest whose title, description or members match the text. */
export function useMessages(text: string): { conversationId?: string } {
  const [selectIds] = useState(createSearchConversationIdsSelector);
  return { conversationId: useSelect(selectIds, text)[0] };
}
