import { fail } from '@/src/core/callResult';
import { put, select } from '@/src/core/tasks/effects';
import { withRequest } from '@/src/core/tasks/requests';
import { every, latest, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import { actions, DRAFT_LIST, draftCardRequest, selectors } from './documentDraft';
import { toVariables } from './draftFilter';
import { LOAD_CARD, LOAD_DRAFTS } from './drafts.graphql';

const PAGE = 10;

/** Loads what the back office has not published yet. */
export class DocumentDraftSagas {
  static loadDrafts = withRequest(DRAFT_LIST, {}, function* ({ type }) {
    const filter = yield* select(selectors.filter);
    if (!filter) return undefined;
    const isReload = type === actions.reloadPreviewDraftDocuments.type;
    const skip = isReload ? 0 : (yield* select(selectors.draftIds)).length;
    const result = yield* AuthService.getService().query(LOAD_DRAFTS, { ...toVariables(filter.params), skip, limit: PAGE });
    if (result.ok) {
      const { documents } = result.data.admin;
      yield* put((isReload ? actions.resetDrafts : actions.setDrafts)(documents, documents.length < PAGE));
    }
    return result;
  });

  static loadCard = withRequest(
    ({ payload }: ReturnType<typeof actions.getDetailDraftCard>) => draftCardRequest(payload.docId),
    {},
    function* ({ payload: { docId } }) {
      const result = yield* AuthService.getService().query(LOAD_CARD, { ids: [Number(docId)] });
      if (!result.ok) return result;
      const versions = result.data.admin.cards[0]?.versions ?? [];
      if (versions.length === 0) return fail('there is no such card');
      yield* put(actions.detailDraftCardSuccess(docId, versions));
      return result;
    },
  );

  static *loop(): Steps {
    const { initialiseFilter, changeFilter, clearFilter, getPreviewDraftDocuments, reloadPreviewDraftDocuments } = actions;
    yield* watch(
      // One after the other: rows of an older filter, or of an older state of the list, must not join a newer one.
      latest([initialiseFilter, changeFilter, clearFilter, getPreviewDraftDocuments, reloadPreviewDraftDocuments], DocumentDraftSagas.loadDrafts),
      every(actions.getDetailDraftCard, DocumentDraftSagas.loadCard),
    );
  }
}
