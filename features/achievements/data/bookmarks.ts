import { createSelector } from 'reselect';
import * as document from '@/features/content/data/document';
import { action, createReducer } from '@/src/core/slice';

/** The list of bookmarks. Each document's own bookmark flag is in the `document` slice. */
export type BookmarksState = {
  /** The ids of the bookmarked documents, newest first. */
  bookmarksIds: readonly string[];
};

export const initialState: BookmarksState = { bookmarksIds: [] };

/** The request name. Pass it to `app.selectors.listState` to get the loading state. */
export const LOADING_BOOKMARKS = 'load bookmarks';

export const actions = {
  requestBookmark: action('request bookmarks', (limit?: number) => ({ limit })),
  requestBookmarkSuccess: action('request bookmarks success', (ids: readonly string[]) => ({ ids })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.requestBookmarkSuccess, (_state, { ids }) => ({ bookmarksIds: ids }));
  // Puts a new bookmark at the top. If `bookmarkStatus` is true, a bookmark is removed: the selector below hides it.
  on(document.actions.requestBookmark, (state, { docId, bookmarkStatus }) =>
    bookmarkStatus ? state : { bookmarksIds: [docId, ...state.bookmarksIds.filter((id) => id !== docId)] },
  );
});

type Root = { bookmarks: BookmarksState } & Parameters<typeof document.selectors.documentsStatus>[0];

export const selectors = {
  /** Hides a bookmark as soon as the user removes it, by checking the document's own bookmark flag. */
  bookmarksIds: createSelector(
    [
      (state: Root) => state.bookmarks.bookmarksIds,
      (state: Root) => document.selectors.documentsStatus(state).bookmark,
    ],
    (ids, isKept): readonly string[] => ids.filter((docId) => isKept[docId]),
  ),
};
