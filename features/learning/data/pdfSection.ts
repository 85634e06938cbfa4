import { action, createReducer } from '@/src/core/slice';
import type { LibraryFile } from './library';

/** The PDFs that the last list or search of the whole library has found, the newest first, as far as they are loaded. Kept until logout. */
export type PdfSectionState = { search: string; pdfIds: readonly string[]; pdfById: Readonly<Record<string, LibraryFile>> };

export const initialState: PdfSectionState = { search: '', pdfIds: [], pdfById: {} };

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
  /** The first page takes the place of what was there. */
  loadPdfsSuccess: action('load PDFs success', (pdfs: readonly LibraryFile[], search: string) => ({ pdfs, search })),
  loadMorePdfsSuccess: action('load more PDFs success', (pdfs: readonly LibraryFile[]) => ({ pdfs })),
};

const add = (state: PdfSectionState, pdfs: readonly LibraryFile[]): PdfSectionState => ({
  search: state.search,
  pdfIds: [...new Set([...state.pdfIds, ...pdfs.map(({ docId }) => docId)])],
  pdfById: { ...state.pdfById, ...Object.fromEntries(pdfs.map((pdf) => [pdf.docId, pdf])) },
});

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadPdfsSuccess, (_state, { pdfs, search }) => add({ ...initialState, search }, pdfs));
  on(actions.loadMorePdfsSuccess, (state, { pdfs }) => add(state, pdfs));
});

type Root = { pdfSection: PdfSectionState };

export const selectors = {
  /** What the files were found by. */
  search: (state: Root) => state.pdfSection.search,
  pdfIds: (state: Root) => state.pdfSection.pdfIds,
  pdfById: (state: Root, docId: string): LibraryFile | undefined => state.pdfSection.pdfById[docId],
};
