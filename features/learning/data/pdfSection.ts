import { action, createReducer } from '@/src/core/slice';
import type { LibraryFile } from './library';

type Paging = { nextSkip: number; isComplete: boolean };

/** The results of the latest PDF search, newest first. Cleared on logout. */
export type PdfSectionState = {
  pdfIds: readonly string[];
  pdfById: Readonly<Record<string, LibraryFile>>;
  paging: Paging;
};

export const initialState: PdfSectionState = { pdfIds: [], pdfById: {}, paging: { nextSkip: 0, isComplete: false } };

type Request = {
  requestName: string;
  docId?: string[];
  tagIds?: string[];
  skip: number;
  limit: number;
  search: string;
};

export const actions = {
  requestLoadPDFs: action<Request>('request PDFs'),
  /** Replaces the list with the first page of a search. */
  loadPdfsSuccess: action('load PDFs success', (pdfs: readonly LibraryFile[], paging: Paging) => ({ pdfs, paging })),
  loadMorePdfsSuccess: action('load more PDFs success', (pdfs: readonly LibraryFile[], paging: Paging) => ({
    pdfs,
    paging,
  })),
};

const add = (
  state: PdfSectionState,
  { pdfs, paging }: { pdfs: readonly LibraryFile[]; paging: Paging },
): PdfSectionState => ({
  paging,
  pdfIds: [...new Set([...state.pdfIds, ...pdfs.map(({ docId }) => docId)])],
  pdfById: { ...state.pdfById, ...Object.fromEntries(pdfs.map((pdf) => [pdf.docId, pdf])) },
});

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadPdfsSuccess, (_state, page) => add(initialState, page));
  on(actions.loadMorePdfsSuccess, add);
});

type Root = { pdfSection: PdfSectionState };

export const selectors = {
  paging: (state: Root) => state.pdfSection.paging,
  pdfIds: (state: Root) => state.pdfSection.pdfIds,
  pdfById: (state: Root, docId: string): LibraryFile | undefined => state.pdfSection.pdfById[docId],
};
