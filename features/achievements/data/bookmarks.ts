import { createSelector } from 'reselect';
import * as document from '@/features/content/data/document';
import { action, createReducer } from '@/src/core/slice';

/** The documents that the user has kept. Each document's own mark stands in the slice `document`. */
export type BookmarksState = {
  /** The last one first. */
  bookmarksIds: readonly string[];
};

export const initialState: BookmarksState = { bookmarksIds: [] };

/** The request by which the list sees how its load went. */
export const LOADING_BOOKMARKS = 'load bookmarks';

export const actions = {
  requestBookmark: action('request bookmarks', (limit?: number) => ({ limit })),
  requestBookmarkSuccess: action('request bookmarks success', (ids: readonly string[]) => ({ ids })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.requestBookmarkSuccess, (_state, { ids }) => ({ bookmarksIds: ids }));
  // Every bookmark button of the app sends this; one that was taken away goes by its mark.
  on(document.actions.requestBookmark, (state, { docId, bookmarkStatus }) =>
    bookmarkStatus ? state : { bookmarksIds: [docId, ...state.bookmarksIds.filter((id) => id !== docId)] },
  );
});

type Root = { bookmarks: BookmarksState } & Parameters<typeof document.selectors.documentsStatus>[0];

export const selectors = {
  /** As the marks stand now, which follow every change and every refusal. */
  bookmarksIds: createSelector(
    [
      (state: Root) => state.bookmarks.bookmarksIds,
      (state: Root) => document.selectors.documentsStatus(state).bookmark,
    ],
    (ids, isKept): readonly string[] => ids.filter((docId) => isKept[docId]),
  ),
};
