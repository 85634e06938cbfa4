import { useEffect } from 'react';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from '../data/pdfSection';

const LIST = 'load_library_PDFs';

export function usePDFs() {
  const dispatch = useAppDispatch();
  return {
    pdfIds: useSelect(selectors.pdfIds),
    loadPDFStatus: useSelect(app.selectors.request, LIST),
    requestLoadPdfs: (tagIds: string[], skip = 0, limit = 10, search = '') =>
      dispatch(actions.requestLoadPDFs({ requestName: LIST, tagIds, skip, limit, search })),
  };
}

/** Loads a single PDF by id. */
export function usePDF(docId: string) {
  const dispatch = useAppDispatch();
  const requestName = `${LIST}_${docId}`;
  useEffect(
    () => dispatch(actions.requestLoadPDFs({ requestName, docId: [docId], skip: 0, limit: 10, search: '' })),
    [dispatch, requestName, docId],
  );
  return { pdf: useSelect(selectors.pdfById, docId), loadPDFStatus: useSelect(app.selectors.request, requestName) };
}
