import { useEffect } from 'react';
import * as preview from '@/features/content/data/preview';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

/** Returns a document from the store. A missing document is loaded, e.g. one that a chat message refers to. */
export function useReferredDocument(refId: string) {
  const dispatch = useAppDispatch();
  const document = useSelect(preview.selectors.documentById, refId);
  const isMissing = document === undefined;
  useEffect(() => {
    if (isMissing) dispatch(preview.actions.requestLoadDocument(refId));
  }, [isMissing, refId, dispatch]);
  return document;
}
