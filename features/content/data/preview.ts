import { EMPTY_MAP, getValue, type LargeMap, removeValue, setValue } from '@/src/core/largeMap';
import { compareObjects } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import type { VariablesOf } from '@/src/services/graphql';
import type { GET_DOCUMENTS } from './preview.graphql';
import { type Thumb, today } from './types';

/** Previews of all loaded documents, and the state of the paged document search. Cleared on logout. */
export type PreviewState = {
  /** Previews by id. The most recently loaded ones are persisted. */
  documentsByIds: LargeMap<Thumb>;
  /** The search results loaded so far, in order. */
  documentsIds: readonly string[];
  /** The offset of the next page. Can exceed the length of `documentsIds`: null and duplicate entries are dropped. */
  offset: number;
  /** Documents requested by id that the back end did not return: they were withdrawn, or the user has no access. */
  withheldIds: readonly string[];
  isFetching: boolean;
  /** True once the last page of the search has loaded. */
  isFullLoaded: boolean;
};

export const initialState: PreviewState = {
  documentsByIds: EMPTY_MAP,
  documentsIds: [],
  offset: 0,
  withheldIds: [],
  isFetching: false,
  isFullLoaded: false,
};

/** The search's request name. Pass it to `app.selectors.listState` to get the loading state. */
export const DOCUMENT_SEARCH = 'search documents';

/** The search filters. A document needs at least one tag from every list in `tagMultipleIntersectIds`. */
export type DocumentFilters = Omit<VariablesOf<typeof GET_DOCUMENTS>, 'search' | 'skip' | 'limit'>;

export const actions = {
  /** Requests the next page or, with `override`, the first page of a new search. */
  requestDocuments: action(
    'request documents',
    (search?: string, skip?: number, limit?: number, override: boolean = false, filters: DocumentFilters = {}) => ({
      search,
      skip,
      limit,
      override,
      filters,
    }),
  ),
  requestLoadDocument: action('get document with docId', (docId: string) => ({ docId })),
  requestLoadDocuments: action('get multiple documents with docIds', (docIds: readonly string[]) => ({ docIds })),
  /** Stores document previews and loads their latest comments. `addToIds` adds the documents to the search results. */
  setDocuments: action('set documents', (documents: readonly Thumb[], addToIds: boolean = false) => ({
    documents,
    addToIds,
  })),
  setDocumentsSuccess: action('set documents success', (documents: readonly Thumb[], addToIds: boolean = false) => ({
    documents,
    addToIds,
  })),
  setDocument: action('set document', (docId: string, document: Thumb, addToIds: boolean = false) => ({
    docId,
    document,
    addToIds,
  })),
  /** Marks documents as unavailable to the user and deletes their previews from the device. */
  setWithheld: action('set withheld documents', (docIds: readonly string[]) => ({ docIds })),
  setOffset: action('set offset', (offset: number) => ({ offset })),
  setIsFetching: action('set is fetching', (value: boolean) => ({ value })),
  setIsFullLoaded: action('set is full loaded', (value: boolean) => ({ value })),
  clearDocumentIds: action('clear document ids'),
};

/** Adds previews to the state. An unchanged preview keeps its object identity, to avoid re-renders. */
function store(
  state: PreviewState,
  documents: readonly (readonly [docId: string, document: Thumb])[],
  addToIds: boolean,
): PreviewState {
  let documentsByIds = state.documentsByIds;
  for (const [docId, document] of documents) {
    const stored = { ...document, seenOn: today() };
    if (!compareObjects(getValue(documentsByIds, docId), stored))
      documentsByIds = setValue(documentsByIds, docId, stored);
  }
  const documentsIds = addToIds
    ? [...new Set([...state.documentsIds, ...documents.map(([docId]) => docId)])]
    : state.documentsIds;
  return { ...state, documentsByIds, documentsIds };
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.setDocumentsSuccess, (state, { documents, addToIds }) =>
    store(
      state,
      documents.map((document) => [document.docId, document]),
      addToIds,
    ),
  );
  on(actions.setDocument, (state, { docId, document, addToIds }) => store(state, [[docId, document]], addToIds));
  on(actions.setWithheld, (state, { docIds }) => ({
    ...state,
    documentsByIds: docIds.reduce(removeValue<Thumb>, state.documentsByIds),
    withheldIds: [...new Set([...state.withheldIds, ...docIds])],
  }));
  on(actions.setOffset, (state, { offset }) => ({ ...state, offset }));
  on(actions.setIsFetching, (state, { value }) => ({ ...state, isFetching: value }));
  on(actions.setIsFullLoaded, (state, { value }) => ({ ...state, isFullLoaded: value }));
  on(actions.clearDocumentIds, (state) => ({ ...state, documentsIds: [], offset: 0 }));
});

type Root = { preview: PreviewState };

/** Undefined until the document is loaded. */
const documentById = (state: Root, docId: string): Thumb | undefined =>
  getValue(state.preview.documentsByIds, String(docId));

export const selectors = {
  documentById,
  documentsIds: (state: Root) => state.preview.documentsIds,
  offset: (state: Root) => state.preview.offset,
  isWithheld: (state: Root, docId: string) =>
    state.preview.withheldIds.includes(String(docId)) && !documentById(state, docId),
  isFetching: (state: Root) => state.preview.isFetching,
  isFullLoaded: (state: Root) => state.preview.isFullLoaded,
};

export const createSelectorDocumentById = () => documentById;
