import { useState } from 'react';
import { useSelect } from '@/common/components/connected';
import { createFaceSelector, createPresenceSelector, type Shown } from './data/conversationFace';

/** How to show a conversation: its title, its pictures and whether its people are there. */
export function useConversationFace(conversation: Shown) {
  const [selectFace] = useState(createFaceSelector);
  const [selectPresence] = useState(createPresenceSelector);
  return { ...useSelect(selectFace, conversation), presence: useSelect(selectPresence, conversation) };
}
