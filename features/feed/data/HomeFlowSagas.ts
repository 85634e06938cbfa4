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

/** The back end's page size. */
const PAGE_SIZE = 10;
/** A page may be empty because all its documents were withdrawn. After this many in a row, the feed has ended. */
const MAX_EMPTY_PAGES = 3;

function* loadPage(skip: number): Saga<CallResult<readonly Thumb[]>> {
  const result = yield* AuthService.getService().query(FLOW, { skip });
  return result.ok ? { ...result, data: result.data.flow as readonly Thumb[] } : result;
}

/** Loads the newest documents: the first page, unless it is empty. */
function* loadNewest(): Saga<CallResult<readonly Thumb[]>> {
  for (let page = 0; ; page += 1) {
    const result = yield* loadPage(page * PAGE_SIZE);
    if (!result.ok || receivedLength(result.data) > 0 || page + 1 === MAX_EMPTY_PAGES) return result;
  }
}

function* store(documents: readonly Thumb[]): Saga {
  if (documents.length === 0) return;
  yield* put(document.actions.addDocumentList(documents));
  yield* put(preview.actions.setDocuments(documents));
}

function* offer(page: readonly Thumb[], unseen: number): Saga {
  yield* put(actions.loadUpdateSuccess(page, unseen >= PAGE_SIZE ? `+${PAGE_SIZE}` : String(unseen)));
}

/** Loads the home feed and checks for new content. */
export class HomeFlowSagas {
  /**
   * Updates the restored feed after launch: removes cards that are not on the server's first page, and shows a
   * button for new content if that page has new cards.
   */
  static *loadUpdate(): Saga {
    yield* put(actions.setRefreshing(false));
    const shown = new Set(yield* select(selectors.idsFlow));
    if (shown.size === 0) {
      yield* put(actions.requestLoadFlow());
      return;
    }
    yield* put(actions.loadUpdateSuccess(null));
    const result = yield* loadNewest();
    if (!result.ok) return;
    const page = result.data;
    const unseen = page.filter(({ docId }) => !shown.has(docId)).length;
    const gone = [...shown].filter((id) => !page.some(({ docId }) => docId === id));
    if (gone.length > 0) yield* put(actions.removeIds(gone));
    yield* store(page.filter(({ docId }) => shown.has(docId)));
    if (unseen === 0) return;
    yield* offer(page, unseen);
    // If no cards are left, show the new page at once, without waiting for a press on the "new content" button.
    if ((yield* select(selectors.idsFlowCount)) === 0) yield* put(actions.requestAcceptUpdate());
  }

  /**
   * When the app resumes, shows the "new content" button if there are new documents. The feed itself stays unchanged.
   */
  static *checkOnResume(): Saga {
    if ((yield* select(selectors.idsFlowCount)) === 0) return;
    const result = yield* loadNewest();
    if (!result.ok) return;
    const shown = new Set(yield* select(selectors.idsFlow));
    const firstKnown = result.data.findIndex(({ docId }) => shown.has(docId));
    const unseen = firstKnown === -1 ? result.data.length : firstKnown;
    if (unseen > 0) yield* offer(result.data, unseen);
  }

  /**
   * Pull to refresh: adds new documents at the top. If the server's first page has only new documents, there may be
   * more on its second page. To avoid a gap, the first page then replaces the feed.
   */
  static *refresh(): Saga {
    yield* put(actions.setRefreshing(true));
    const result = yield* loadNewest();
    if (result.ok) {
      const shown = new Set(yield* select(selectors.idsFlow));
      if (!result.data.some(({ docId }) => shown.has(docId))) yield* put(actions.clearFlow());
      yield* store(result.data);
      yield* put(actions.refreshSuccess(result.data));
      // `null` hides the "new content" button, because the newest documents are shown now.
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
   * Loads more documents. Newly published or withdrawn ones shift the server's offsets, so this first finds the page on
   * which the loaded feed ends.
   */
  static loadFlow = withRequest(LOAD_FLOW, {}, function* () {
    const edition = yield* select(selectors.edition);
    const shown = new Set(yield* select(selectors.idsFlow));
    if (shown.size === 0) yield* put(actions.loading(true));
    // The server sends the feed in the language of the user's profile, so first wait until a profile change is saved.
    if (yield* select(isSavingProfile))
      yield* take([meProfile.actions.updateProfileSuccess, meProfile.actions.updateProfileFail]);

    const isKnown = ({ docId }: Thumb) => shown.has(docId);
    /** Leaves out newly published documents, which come before the known ones. A refresh adds them at the top. */
    const below = (page: readonly Thumb[]) => page.slice(Math.max(0, page.findIndex(isKnown)));
    let skip = Math.max(0, shown.size + (yield* select(selectors.omittedCount)) - 1);
    let result = yield* loadPage(skip);
    // If none of this page's documents are in the loaded feed, earlier ones may be missing too: load the previous page.
    while (result.ok && skip > 0 && !result.data.some(isKnown)) {
      skip = Math.max(0, skip - PAGE_SIZE + 1);
      result = yield* loadPage(skip);
    }
    let [added, emptyPages] = [0, 0];
    // Stop if the feed was replaced during a request.
    while (result.ok && (yield* select(selectors.edition)) === edition) {
      const page = below(result.data);
      const fresh = page.filter((each) => !isKnown(each));
      for (const { docId } of fresh) shown.add(docId);
      if (page.length > 0) {
        yield* store(page);
        yield* put(actions.loadFlowSuccess(page, skip + receivedLength(result.data) - shown.size));
      }
      added += fresh.length;
      // Pages without new documents count as empty: some servers start over after the last document.
      emptyPages = fresh.length === 0 ? emptyPages + 1 : 0;
      yield* put(actions.setComplete(emptyPages === MAX_EMPTY_PAGES));
      // Request the next page if this one had hardly any new documents.
      if (emptyPages === MAX_EMPTY_PAGES || added >= PAGE_SIZE / 2) break;
      skip += PAGE_SIZE - 1;
      result = yield* loadPage(skip);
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
      latest(app.actions.appResume, HomeFlowSagas.checkOnResume),
    );
  }
}
