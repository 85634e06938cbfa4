import { useEffect, useEffectEvent } from 'react';
import * as preview from '@/features/content/data/preview';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

/** Selects a question, and reloads it on mount if it has no answer: it may have been answered since it was cached. */
export function useAskedQuestion(refId = '') {
  const dispatch = useAppDispatch();
  const question = useSelect(preview.selectors.documentById, refId);
  const refresh = useEffectEvent(() => {
    if (refId && !question?.answers?.length) dispatch(preview.actions.requestLoadDocument(refId));
  });
  useEffect(() => refresh(), [refId]);
  return question;
}
