import { useEffect } from 'react';
import { useSelect, useAppDispatch } from '../connected';
import * as preview from '@/features/content/data/preview';

/** The document that a message is about. It is asked for where the device does not have it; all those on screen go in one call. */
export function useReferredDocument(refId: string) {
  const dispatch = useAppDispatch();
  const document = useSelect(preview.selectors.documentById, refId);
  const isMissing = document === undefined;
  useEffect(() => {
    if (isMissing) dispatch(preview.actions.requestLoadDocument(refId));
  }, [isMissing, refId, dispatch]);
  return document;
}
