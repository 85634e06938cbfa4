import type { DocType, Thumb } from '@/features/content/data/types';
import { action, createReducer } from '@/src/core/slice';
import type { DraftFilter } from './draftFilter';

/** One language of a draft. */
export type DraftVersion = {
  title: string;
  type: DocType;
  lang: string;
  langId: number;
  picCover?: string | null;
  pages: readonly { type?: string | null }[];
  /** The countries that it is for. */
  tags: readonly { tagId: string; title: string }[];
  /** What the back office marks it with. */
  tagsAdmin: readonly { tagId: string }[];
};
export type DraftDocument = { docId: string; versions: readonly DraftVersion[] };
/** One language of a card, with what it shows. */
export type DraftCard = Thumb & { lang: string };

/** The documents that are not published yet, as long as somebody looks at their list. */
export type DocumentDraftState = {
  draftsIds: readonly string[];
  draftsByIds: Readonly<Record<string, DraftDocument>>;
  /** The last page has come. */
  isFullLoaded: boolean;
  /** What the list is narrowed by, and what it began with. Until there is one, nothing is asked for. */
  filter: { params: DraftFilter; initialParams: DraftFilter } | null;
  /** The cards that were opened, in all their languages. */
  cards: Readonly<Record<string, readonly DraftCard[]>>;
};

export const initialState: DocumentDraftState = { draftsIds: [], draftsByIds: {}, isFullLoaded: false, filter: null, cards: {} };

/** The requests that the list and a card run under: `app.selectors.listState` tells from them how each stands. */
export const DRAFT_LIST = 'load drafts';
export const draftCardRequest = (docId: string) => `load draft of card ${docId}`;

export const actions = {
  /** Begins a list. Like every change of the filter it has the first page loaded. */
  initialiseFilter: action('initialise filter', (params: DraftFilter) => ({ params })),
  changeFilter: action('change filter', (params: DraftFilter) => ({ params })),
  /** Back to what the list began with. */
  clearFilter: action('clear filter'),
  /** Asks for the next page. */
  getPreviewDraftDocuments: action('get preview draft documents'),
  /** Asks for the newest, which take the place of the whole list. */
  reloadPreviewDraftDocuments: action('reload preview draft documents'),
  setDrafts: action('set drafts', (documents: readonly DraftDocument[], isFullLoaded: boolean) => ({ documents, isFullLoaded })),
  resetDrafts: action('reset drafts', (documents: readonly DraftDocument[], isFullLoaded: boolean) => ({ documents, isFullLoaded })),
  getDetailDraftCard: action('get detail draft card', (docId: string) => ({ docId })),
  detailDraftCardSuccess: action('detail draft card success', (docId: string, versions: readonly DraftCard[]) => ({ docId, versions })),
  closeDrafts: action('close drafts'),
};

const NO_ROWS = { draftsIds: [], draftsByIds: {}, isFullLoaded: false };

const append = (state: DocumentDraftState, documents: readonly DraftDocument[], isFullLoaded: boolean): DocumentDraftState => ({
  ...state,
  draftsIds: [...new Set([...state.draftsIds, ...documents.map(({ docId }) => docId)])],
  draftsByIds: { ...state.draftsByIds, ...Object.fromEntries(documents.map((document) => [document.docId, document])) },
  isFullLoaded,
});

export const reducer = createReducer(initialState, (on) => {
  on(actions.initialiseFilter, (_state, { params }) => ({ ...initialState, filter: { params, initialParams: params } }));
  on(actions.changeFilter, (state, { params }) => (state.filter ? { ...state, ...NO_ROWS, filter: { ...state.filter, params } } : state));
  on(actions.clearFilter, (state) => (state.filter ? { ...state, ...NO_ROWS, filter: { ...state.filter, params: state.filter.initialParams } } : state));
  on(actions.setDrafts, (state, { documents, isFullLoaded }) => append(state, documents, isFullLoaded));
  on(actions.resetDrafts, (state, { documents, isFullLoaded }) => append({ ...state, ...NO_ROWS }, documents, isFullLoaded));
  on(actions.detailDraftCardSuccess, (state, { docId, versions }) => ({ ...state, cards: { ...state.cards, [docId]: versions } }));
  on(actions.closeDrafts, () => initialState);
});

type Root = { documentDraft: DocumentDraftState };
const NO_CARD: readonly DraftCard[] = [];

export const selectors = {
  draftIds: (state: Root) => state.documentDraft.draftsIds,
  draftById: (state: Root, docId: string): DraftDocument | undefined => state.documentDraft.draftsByIds[docId],
  isFullLoaded: (state: Root) => state.documentDraft.isFullLoaded,
  filter: (state: Root) => state.documentDraft.filter,
  card: (state: Root, docId: string) => state.documentDraft.cards[docId] ?? NO_CARD,
};
