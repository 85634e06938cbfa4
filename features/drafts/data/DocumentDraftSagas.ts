/*
 * Sends the queries for drafts and turns their replies into actions for the reducer. `loop` ties
 * actions to three sagas, which query through `AuthService` and put a success action only when the
 * reply can be used. List paging has no counter of its own: the number of ids in the store is the
 * next offset, so the reducer has to empty the list when the filter or search changes, or the new
 * list would start partway through.
 */
import { LOAD_ME_TAG } from '@/features/people/data/me.graphql';
import { fail, NOT_FOUND } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { actions, DRAFT_LIST, draftCardRequest, selectors } from './documentDraft';
import { toVariables } from './draftFilter';
import { LOAD_CARD, LOAD_DRAFTS } from './drafts.graphql';

const PAGE_SIZE = 10;

/** Loads unpublished documents. */
export class DocumentDraftSagas {
  static loadDrafts = withRequest(DRAFT_LIST, {}, function* ({ type }) {
    const filter = yield* select(selectors.filter);
    if (!filter) return undefined;
    const isReload = type === actions.reloadPreviewDraftDocuments.type;
    // With 20 drafts listed, the next page is requested with `skip` 20. A reload counts from 0,
    // but the old rows stay in the store until `resetDrafts` replaces them.
    const listed = isReload ? [] : yield* select(selectors.draftIds);
    const search = yield* select(selectors.search);
    const result = yield* AuthService.getService().query(LOAD_DRAFTS, {
      ...toVariables(filter, search),
      skip: listed.length,
      limit: PAGE_SIZE,
    });
    if (result.ok) {
      const { documents } = result.data.admin;
      // The list ends when a page brings no new draft: the server may send short pages and repeat drafts.
      const isLast = documents.every(({ docId }) => listed.includes(docId));
      yield* put((isReload ? actions.resetDrafts : actions.setDrafts)(documents, isLast));
    }
    // A failure is returned with the list unchanged, so the next request asks for the same page
    // again.
    return result;
  });

  static loadCard = withRequest(
    ({ payload }: ReturnType<typeof actions.getDetailDraftCard>) => draftCardRequest(payload.docId),
    {},
    function* ({ payload: { docId } }) {
      const result = yield* AuthService.getService().query(LOAD_CARD, { ids: [Number(docId)] });
      if (!result.ok) return result;
      const [card] = result.data.admin.cards;
      // Covers both a reply without a card and a card without versions. Nothing is stored for
      // either.
      if (!card?.versions.length) return fail(NOT_FOUND);
      yield* put(
        actions.detailDraftCardSuccess(
          docId,
          card.versions.map((version) => ({ ...version, docId: String(card.cardId) })),
        ),
      );
      return result;
    },
  );

  static *requestloadUserAdminStatus(): Saga {
    const result = yield* AuthService.getService().query(LOAD_ME_TAG);
    // On failure `hasDraftRights` keeps its earlier value, which is null at first.
    if (result.ok) yield* put(actions.loadUserAdminStatusSuccess(result.data.me.tags));
  }

  static *loop(): Saga {
    const filterChanges = [
      actions.initialiseFilter,
      actions.applyFilter,
      actions.changeFilter,
      actions.removeFilter,
      actions.clearFilter,
      actions.changeSearch,
    ];
    yield* watch(
      // All these actions share one `latest` watcher, so that a new filter cancels a page that is still loading.
      latest(
        [...filterChanges, actions.getPreviewDraftDocuments, actions.reloadPreviewDraftDocuments],
        DocumentDraftSagas.loadDrafts,
      ),
      latest(actions.requestloadUserAdminStatus, DocumentDraftSagas.requestloadUserAdminStatus),
      every(actions.getDetailDraftCard, DocumentDraftSagas.loadCard),
    );
  }
}
