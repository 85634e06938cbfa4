import { useState } from 'react';
import { useSelect } from '@/src/state/storeHooks';
import { createDisplaySelector, createPresenceSelector, type DisplayedConversation } from './data/conversationDisplay';

/** A conversation's display title, avatars and online status. */
export function useConversationDisplay(conversation: DisplayedConversation) {
  const [selectFace] = useState(createDisplaySelector);
  const [selectPresence] = useState(createPresenceSelector);
  return { ...useSelect(selectFace, conversation), presence: useSelect(selectPresence, conversation) };
}
