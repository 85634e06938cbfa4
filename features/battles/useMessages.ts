import { useState } from 'react';
import { createSearchConversationIdsSelector } from '@/features/chat/data/conversations';
import { useSelect } from '@/src/state/storeHooks';

/** Finds the conversation for a quiz challenge: the newest whose title, description or members match the text. */
export function useMessages(text: string): { conversationId?: string } {
  const [selectIds] = useState(createSearchConversationIdsSelector);
  return { conversationId: useSelect(selectIds, text)[0] };
}
