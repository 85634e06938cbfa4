import { useEffect, useEffectEvent, useState } from 'react';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as me from '@/features/people/data/me';
import { onAppState } from '@/platform/system/appState';
import { actions, selectors } from '../../data/conversations';

/** Milliseconds without a key until the text is stored. */
const PAUSE = 300;

/** What was typed in a conversation and not sent. */
export const useStoredDraft = (conversationId: string) => useSelect(selectors.draft, conversationId)?.draftInput ?? '';

/** What is written or sent in another window of the app reaches the open composer, so that nothing is sent twice. */
export function useFollowedDraft(conversationId: string, follow: (text: string) => void) {
  const draft = useSelect(selectors.draft, conversationId);
  const [known, setKnown] = useState(draft);
  if (draft === known) return;
  setKnown(draft);
  if (draft?.isFromElsewhere) follow(draft.draftInput ?? '');
}

/**
 * Stores what is typed a moment after the last key, so that it is there again when the conversation is opened, also after
 * a restart. An empty text is stored at once, for what has been sent must not come back; so is any text when the app
 * leaves the screen, since it may never return. When the conversation of a new room is there, the text moves to it.
 */
export function useKeptDraft(conversationId: string, text: string) {
  const dispatch = useAppDispatch();
  const userId = useSelect(me.selectors.userId);
  const stored = useStoredDraft(conversationId);
  const [author] = useState(userId);
  const store = useEffectEvent(() => {
    if (conversationId && text !== stored && userId === author)
      dispatch(actions.updateInputDraft(text, conversationId));
  });
  const move = useEffectEvent((keptAs: string) => {
    if (keptAs === conversationId) return;
    store();
    dispatch(actions.updateInputDraft('', keptAs));
  });
  useEffect(() => () => move(conversationId), [conversationId]);
  useEffect(() => {
    if (!text) store();
    const timer = setTimeout(() => store(), PAUSE);
    return () => clearTimeout(timer);
  }, [text, conversationId]);
  useEffect(() => {
    const stopListening = onAppState(() => store());
    return () => {
      stopListening();
      store();
    };
  }, []);
}
