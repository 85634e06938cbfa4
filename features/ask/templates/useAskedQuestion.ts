import { useEffect, useEffectEvent } from 'react';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as preview from '@/features/content/data/preview';

/** A question as it stands now: one that was without an answer may have got one since it was loaded. */
export function useAskedQuestion(refId = '') {
  const dispatch = useAppDispatch();
  const question = useSelect(preview.selectors.documentById, refId);
  const renew = useEffectEvent(() => {
    if (refId && !question?.answers?.length) dispatch(preview.actions.requestLoadDocument(refId));
  });
  useEffect(() => renew(), [refId]);
  return question;
}
