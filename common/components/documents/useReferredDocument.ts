import { useEffect } from 'react';
import { useSelect, useAppDispatch } from '../connected';
import * as preview from '@/features/content/data/preview';

/**
 * Returns the document that a chat message, note or comment thread refers to, and requests it when it is not in the
 * store. Simultaneous requests are batched into one.
 */
export function useReferredDocument(refId: string) {
  const dispatch = useAppDispatch();
  const document = useSelect(preview.selectors.documentById, refId);
  const isMissing = document === undefined;
  useEffect(() => {
    if (isMissing) dispatch(preview.actions.requestLoadDocument(refId));
  }, [isMissing, refId, dispatch]);
  return document;
}
