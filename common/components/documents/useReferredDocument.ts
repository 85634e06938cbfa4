import { useEffect } from 'react';
import { useSelect, useSend } from '../connected';
import * as preview from '@/features/content/data/preview';

/** The document that a message is about. It is asked for where the device does not have it; all those on screen go in one call. */
export function useReferredDocument(refId: string) {
  const send = useSend();
  const document = useSelect(preview.selectors.documentById, refId);
  const isMissing = document === undefined;
  useEffect(() => {
    if (isMissing) send(preview.actions.requestLoadDocument(refId));
  }, [isMissing, refId, send]);
  return document;
}
