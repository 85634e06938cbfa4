import * as document from '@/features/content/data/document';
import * as preview from '@/features/content/data/preview';
import type { Thumb } from '@/features/content/data/types';
import * as meProfile from '@/features/people/data/meProfile';
import type { CallResult } from '@/src/core/callResult';
import { put, select, take } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import * as app from '@/src/state/app';
import { actions, LOAD_FLOW, selectors } from './homeFlow';
import { FLOW } from './homeFlow.graphql';

const isSavingProfile = ({ meProfile: { updateProfileStatus } }: { meProfile: meProfile.MeProfileState }) =>
  updateProfileStatus === 'loading';

/** What the back end gives at a time. */
const PAGE = 10;

function* loadPage(skip: number): Saga<CallResult<readonly Thumb[]>> {
  const result = yield* AuthService.getService().query(FLOW, { skip });
  return result.ok ? { ...result, data: result.data.flow as readonly Thumb[] } : result;
}

function* store(documents: readonly Thumb[]): Saga {
  if (documents.length === 0) return;
  yield* put(document.actions.addDocumentList(documents));
  yield* put(preview.actions.setDocuments(documents));
}

function* offer(page: readonly Thumb[], unseen: number): Saga {
  yield* put(actions.loadUpdateSuccess(page, unseen >= PAGE ? `+${PAGE}` : String(unseen)));
}

/** Fills the home feed, and looks whether there is a newer one. */
export class HomeFlowSagas {
  /** A feed that holds something already is the one of the last run: what is new is offered, what has gone is taken out. */
  static *loadUpdate(): Saga {
    yield* put(actions.setRefreshing(false));
    const shown = new Set(yield* select(selectors.idsFlow));
    if (shown.size === 0) {
      yield* put(actions.requestLoadFlow());
      return;
    }
    yield* put(actions.loadUpdateSuccess(null));
    const result = yield* loadPage(0);
    if (!result.ok) return;
    const page = result.data;
    const unseen = page.filter(({ docId }) => !shown.has(docId)).length;
    const gone = [...shown].filter((id) => !page.some(({ docId }) => docId === id));
    if (gone.length > 0) yield* put(actions.removeIds(gone));
    yield* store(page.filter(({ docId }) => shown.has(docId)));
    if (unseen === 0) return;
    yield* offer(page, unseen);
    // Where nothing is left to read there is nothing to disturb.
    if ((yield* select(selectors.idsFlowCount)) === 0) yield* put(actions.requestAcceptUpdate());
  }

  /** Phones keep an app for days: what has come out while it was away is offered, and nothing that somebody reads is touched. */
  static *lookAgain(): Saga {
    if ((yield* select(selectors.idsFlowCount)) === 0) return;
    const result = yield* loadPage(0);
    if (!result.ok) return;
    const shown = new Set(yield* select(selectors.idsFlow));
    const firstKnown = result.data.findIndex(({ docId }) => shown.has(docId));
    const unseen = firstKnown === -1 ? result.data.length : firstKnown;
    if (unseen > 0) yield* offer(result.data, unseen);
  }

  /** New documents go on top, and the user sees them. A feed that shares nothing with the new page is replaced by it. */
  static *refresh(): Saga {
    yield* put(actions.setRefreshing(true));
    const result = yield* loadPage(0);
    if (result.ok) {
      const shown = new Set(yield* select(selectors.idsFlow));
      if (!result.data.some(({ docId }) => shown.has(docId))) yield* put(actions.clearFlow());
      yield* store(result.data);
      yield* put(actions.refreshSuccess(result.data));
      // Nothing is left to offer.
      yield* put(actions.loadUpdateSuccess(null));
    }
    yield* put(actions.setRefreshing(false));
  }

  static *acceptUpdate(): Saga {
    const pending = yield* select(selectors.nextFlow);
    if (!pending) return;
    yield* store(pending);
    yield* put(actions.clearFlow());
    yield* put(actions.loadFlowSuccess(pending));
    yield* put(actions.loadUpdateSuccess(null));
  }

  /**
   * Pages overlap by one document, since others come in on top or go while somebody reads: a page that knows none of those
   * shown lies too far down, one that knows all of them too far up. So none is left out, and none shows twice.
   */
  static loadFlow = withRequest(LOAD_FLOW, {}, function* () {
    const edition = yield* select(selectors.edition);
    const shown = new Set(yield* select(selectors.idsFlow));
    if (shown.size === 0) yield* put(actions.loading(true));
    // The feed is written in the profile's language: one that is just being saved comes first.
    if (yield* select(isSavingProfile))
      yield* take([meProfile.actions.updateProfileSuccess, meProfile.actions.updateProfileFail]);

    const isKnown = ({ docId }: Thumb) => shown.has(docId);
    /** What stands above a known one is new: it belongs on top, and is offered there. */
    const below = (page: readonly Thumb[]) => page.slice(Math.max(0, page.findIndex(isKnown)));
    let skip = Math.max(0, shown.size - 1);
    let result = yield* loadPage(skip);
    while (result.ok && skip > 0 && !result.data.some(isKnown)) {
      skip = Math.max(0, skip - PAGE + 1);
      result = yield* loadPage(skip);
    }
    while (result.ok && receivedLength(result.data) >= PAGE && below(result.data).every(isKnown)) {
      skip += PAGE - 1;
      result = yield* loadPage(skip);
    }
    // Another feed may have taken its place meanwhile, which goes on elsewhere.
    if (result.ok && (yield* select(selectors.edition)) === edition) {
      yield* store(below(result.data));
      yield* put(actions.loadFlowSuccess(below(result.data)));
      yield* put(actions.setComplete(receivedLength(result.data) < PAGE));
    }
    yield* put(actions.loading(false));
    return result;
  });

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLoadFlow, HomeFlowSagas.loadFlow),
      latest(actions.requestLoadUpdate, HomeFlowSagas.loadUpdate),
      latest(actions.requestAcceptUpdate, HomeFlowSagas.acceptUpdate),
      latest(actions.requestRefresh, HomeFlowSagas.refresh),
      latest(app.actions.appResume, HomeFlowSagas.lookAgain),
    );
  }
}
