import * as document from '@/features/content/data/document';
import { bookmark, MAX_IN_FLIGHT_MS } from '@/features/content/data/documentChanges';
import * as preview from '@/features/content/data/preview';
import { put } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { pendingChangesSince } from '@/src/state/changes';
import { actions, LOADING_BOOKMARKS } from './bookmarks';
import { GET_BOOKMARK } from './bookmarks.graphql';

export class BookmarkSagas {
  static requestBookmark = withRequest<ReturnType<typeof actions.requestBookmark>>(
    LOADING_BOOKMARKS,
    {},
    function* ({ payload: { limit } }) {
      const result = yield* AuthService.getService().query(GET_BOOKMARK, { limit });
      if (!result.ok) return result;
      const loaded = result.data.me.bookmarks.map(({ docId }) => docId);
      // The response may lack bookmarks that were added offline or in the last seconds: list these, too.
      const changes = Object.values(yield* pendingChangesSince(bookmark, Date.now() - MAX_IN_FLIGHT_MS));
      const added = changes
        .flatMap(({ docId, isKept }) => (isKept && !loaded.includes(docId) ? [docId] : []))
        .toReversed();
      const ids = [...added, ...loaded];
      yield* put(preview.actions.requestLoadDocuments(ids));
      yield* put(document.actions.addDocumentList(loaded.map((docId) => ({ docId, me: { bookmark: 1 } }))));
      yield* put(actions.requestBookmarkSuccess(ids));
      return result;
    },
  );

  static *loop(): Saga {
    yield* watch(latest(actions.requestBookmark, BookmarkSagas.requestBookmark));
  }
}
