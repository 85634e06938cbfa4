import { useEffectEvent, useLayoutEffect } from 'react';
import { useStore } from 'react-redux';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from '../../data/conversations';

/** The composer's text. The store has the only copy, because the same conversation may be opened again at any moment. */
export function useDraft(draftId: string) {
  const dispatch = useAppDispatch();
  const store = useStore<Parameters<typeof selectors.draft>[0]>();
  const draft = useSelect(selectors.draft, draftId)?.draftInput ?? '';
  const write = (text: string) => void dispatch(actions.updateInputDraft(text, draftId));
  const append = (text: string) => write([draft, text].filter(Boolean).join('\n'));
  /** Moves the text when a new conversation gets its id. It may turn out to be an existing one with a draft. */
  const moveFrom = useEffectEvent((oldId: string) => {
    const typed = selectors.draft(store.getState(), oldId)?.draftInput;
    if (oldId === draftId || !typed) return;
    append(typed);
    dispatch(actions.updateInputDraft('', oldId));
  });
  useLayoutEffect(() => () => moveFrom(draftId), [draftId]);
  return { draft, write, append };
}
