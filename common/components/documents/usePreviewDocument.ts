import * as app from '@/src/state/app';
import * as preview from '@/features/content/data/preview';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

/** A document's preview from the store, and a function that requests it. */
export function usePreviewDocument(docId: string) {
  const dispatch = useAppDispatch();
  return {
    document: useSelect(preview.selectors.documentById, docId),
    getDocument: () => dispatch(preview.actions.requestLoadDocument(docId)),
  };
}

/** The document search. The store holds only one search, so all components that call this hook share the results. */
export function usePreviewDocuments() {
  const dispatch = useAppDispatch();
  return {
    documentsIds: useSelect(preview.selectors.documentsIds),
    state: useSelect(app.selectors.listState, preview.DOCUMENT_SEARCH, useSelect(preview.selectors.isFullLoaded)),
    getDocuments: (search: string, override: boolean, filters: preview.DocumentFilters) =>
      dispatch(preview.actions.requestDocuments(search, undefined, undefined, override, filters)),
  };
}
