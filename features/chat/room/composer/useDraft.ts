import { useEffect, useEffectEvent, useState } from 'react';
import * as me from '@/features/people/data/me';
import { onAppState } from '@/platform/system/appState';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from '../../data/conversations';

/** Debounce before the draft is saved. */
const DEBOUNCE_MS = 300;

/** The saved draft text of a conversation. */
export const useStoredDraft = (conversationId: string) => useSelect(selectors.draft, conversationId)?.draftInput ?? '';

/** Copies draft changes from other browser tabs into the composer. A text that was sent there disappears here. */
export function useDraftFromOtherTab(conversationId: string, follow: (text: string) => void) {
  const draft = useSelect(selectors.draft, conversationId);
  const [known, setKnown] = useState(draft);
  if (draft === known) return;
  setKnown(draft);
  if (draft?.isFromElsewhere) follow(draft.draftInput ?? '');
}

/** Saves the composer's text as a draft: debounced while typing, at once when emptied or in the background. */
export function usePersistDraft(conversationId: string, text: string) {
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
    const timer = setTimeout(() => store(), DEBOUNCE_MS);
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
