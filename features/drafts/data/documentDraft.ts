import type { DocType, Thumb } from '@/features/content/data/types';
import { action, createReducer } from '@/src/core/slice';
import {
  type DocumentDraftFilter,
  type FilterPath,
  type FilterValue,
  GLOBAL_ADMIN_TAG,
  listAt,
  toggled,
  withValue,
} from './draftFilter';

/** One language version of a draft. */
export type DraftVersion = {
  title: string;
  type: DocType;
  lang: string;
  picCover?: string | null;
  pages: readonly { type?: string | null }[];
  /** The countries that the draft is meant for. Each country is a tag. */
  tags: readonly { tagId: string; title: string }[];
  /** Tags for back office use only, such as "master copy" (a draft that belongs to no country). */
  tagsAdmin: readonly { tagId: string }[];
};
export type DraftDocument = { docId: string; versions: readonly DraftVersion[] };
/** One language version of a draft card, including its content. */
export type DraftCard = Thumb & { lang: string };

/** The state of the drafts screen. Everything but `hasDraftRights` is cleared when the screen closes. */
export type DocumentDraftState = {
  draftsIds: readonly string[];
  draftsByIds: Readonly<Record<string, DraftDocument>>;
  /** True once the last page has loaded. */
  isFullLoaded: boolean;
  /** The current drafts filter. Null until the drafts screen opens; no drafts are loaded while it is null. */
  filter: DocumentDraftFilter | null;
  /** The filter that a reset restores. */
  initialFilter: DocumentDraftFilter;
  search: string;
  /** Whether the user may view drafts. Null until the user's rights are loaded. */
  hasDraftRights: boolean | null;
  /** All language versions of each opened card, by document id. */
  cards: Readonly<Record<string, readonly DraftCard[]>>;
};

export const initialState: DocumentDraftState = {
  draftsIds: [],
  draftsByIds: {},
  isFullLoaded: false,
  filter: null,
  initialFilter: {},
  search: '',
  hasDraftRights: null,
  cards: {},
};

/** The drafts list's request name. Pass it to `app.selectors.listState` to get the loading state. */
export const DRAFT_LIST = 'load drafts';
export const draftCardRequest = (docId: string) => `load draft of card ${docId}`;

export const actions = {
  /** Unused. */
  requestloadUserAdminStatus: action('request user admin status'),
  loadUserAdminStatusSuccess: action('user admin status loaded', (tags: readonly { tagId: string | number }[]) => ({
    tags,
  })),
  /** Sets the initial filter and loads the first page of drafts. */
  initialiseFilter: action('initialise filter', (params: DocumentDraftFilter) => ({ params })),
  /** Replaces the whole filter with the one that was edited in the filter modal. */
  applyFilter: action('apply filter', (filter: DocumentDraftFilter) => ({ filter })),
  changeFilter: action('change filter', (keys: FilterPath, filter: FilterValue) => ({ keys, filter })),
  removeFilter: action('remove filter', (keys: FilterPath, valueToRemove: string) => ({ keys, valueToRemove })),
  /** Restores the initial filter. */
  clearFilter: action('clear filter'),
  changeSearch: action('change search', (search: string) => ({ search })),
  /** Requests the next page. */
  getPreviewDraftDocuments: action('get preview draft documents'),
  /** Reloads the first page, which replaces the whole list. */
  reloadPreviewDraftDocuments: action('reload preview draft documents'),
  setDrafts: action('set drafts', (documents: readonly DraftDocument[], isFullLoaded: boolean) => ({
    documents,
    isFullLoaded,
  })),
  resetDrafts: action('reset drafts', (documents: readonly DraftDocument[], isFullLoaded: boolean) => ({
    documents,
    isFullLoaded,
  })),
  getDetailDraftCard: action('get detail draft card', (docId: string) => ({ docId })),
  detailDraftCardSuccess: action('detail draft card success', (docId: string, versions: readonly DraftCard[]) => ({
    docId,
    versions,
  })),
  closeDrafts: action('close drafts'),
};

const NO_ROWS = { draftsIds: [], draftsByIds: {}, isFullLoaded: false };

const append = (
  state: DocumentDraftState,
  documents: readonly DraftDocument[],
  isFullLoaded: boolean,
): DocumentDraftState => ({
  ...state,
  draftsIds: [...new Set([...state.draftsIds, ...documents.map(({ docId }) => docId)])],
  draftsByIds: { ...state.draftsByIds, ...Object.fromEntries(documents.map((document) => [document.docId, document])) },
  isFullLoaded,
});

const withFilter = (
  state: DocumentDraftState,
  change: (filter: DocumentDraftFilter) => DocumentDraftFilter,
): DocumentDraftState => (state.filter ? { ...state, ...NO_ROWS, filter: change(state.filter) } : state);

const ADMIN_TAGS = [GLOBAL_ADMIN_TAG, '9'];

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadUserAdminStatusSuccess, (state, { tags }) => ({
    ...state,
    hasDraftRights: tags.some(({ tagId }) => ADMIN_TAGS.includes(String(tagId))),
  }));
  on(actions.initialiseFilter, ({ hasDraftRights }, { params }) => ({
    ...initialState,
    hasDraftRights,
    filter: params,
    initialFilter: params,
  }));
  on(actions.applyFilter, (state, { filter }) => withFilter(state, () => filter));
  on(actions.changeFilter, (state, { keys, filter: value }) =>
    withFilter(state, (filter) => withValue(filter, keys, value)),
  );
  on(actions.removeFilter, (state, { keys, valueToRemove }) =>
    withFilter(state, (filter) => withValue(filter, keys, toggled(listAt(filter, keys), valueToRemove, false))),
  );
  on(actions.clearFilter, (state) => withFilter(state, () => state.initialFilter));
  on(actions.changeSearch, (state, { search }) => ({ ...state, ...NO_ROWS, search }));
  on(actions.setDrafts, (state, { documents, isFullLoaded }) => append(state, documents, isFullLoaded));
  on(actions.resetDrafts, (state, { documents, isFullLoaded }) =>
    append({ ...state, ...NO_ROWS }, documents, isFullLoaded),
  );
  on(actions.detailDraftCardSuccess, (state, { docId, versions }) => ({
    ...state,
    cards: { ...state.cards, [docId]: versions },
  }));
  on(actions.closeDrafts, ({ hasDraftRights }) => ({ ...initialState, hasDraftRights }));
});

type Root = { documentDraft: DocumentDraftState };
const NO_CARD: readonly DraftCard[] = [];

export const selectors = {
  draftIds: (state: Root) => state.documentDraft.draftsIds,
  draftById: (state: Root, docId: string): DraftDocument | undefined => state.documentDraft.draftsByIds[docId],
  isFullLoaded: (state: Root) => state.documentDraft.isFullLoaded,
  filter: (state: Root) => state.documentDraft.filter,
  initialFilter: (state: Root) => state.documentDraft.initialFilter,
  search: (state: Root) => state.documentDraft.search,
  hasDraftRights: (state: Root) => state.documentDraft.hasDraftRights,
  card: (state: Root, docId: string) => state.documentDraft.cards[docId] ?? NO_CARD,
};
