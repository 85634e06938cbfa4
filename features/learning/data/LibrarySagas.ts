import * as meTags from '@/features/people/data/meTags';
import { fail, NOT_FOUND, success } from '@/src/core/callResult';
import { all, call, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, latestBy, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import * as appConfig from '@/src/state/appConfig';
import * as i18nState from '@/src/state/i18nState';
import { actions, LOAD_LIBRARY, loadFileRequest, loadFilesRequest, selectors } from './library';
import { GET_CATEGORIES_NAME, GET_FILES, GET_PDFS } from './library.graphql';
import { nameSections, readSections } from './librarySections';
import { MARKETS_CLUSTER } from './markets';
import { toFile } from './toFile';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

const PAGE_SIZE = 20;

const fetchFiles = (tagId: string, skip: number) =>
  AuthService.getService().query(GET_FILES, { tagIds: [tagId], skip, limit: PAGE_SIZE });

/** Loads the file library. */
export class LibrarySagas {
  /** Loads the library once per app run and language. If a folder fails to load, the next visit retries. */
  static loadLibrary = withRequest(LOAD_LIBRARY, {}, function* () {
    if (yield* select(selectors.isLoaded)) return undefined;
    const lang = yield* select(i18nState.selectors.lang);
    const [, market] =
      (yield* select(meTags.selectors.currentMarketTag)).find(([, tag]) => String(tag.clusterId) === MARKETS_CLUSTER) ??
      [];
    const { fileLibrary } = yield* select(appConfig.selectors.appConfig);
    const sections = readSections(fileLibrary, market?.tagId);
    const tagIds = sections.flatMap(({ id, folderIds }) => [...(id === undefined ? [] : [id]), ...folderIds]);
    const names = yield* AuthService.getService().query(GET_CATEGORIES_NAME, { tagIds });
    if (!names.ok) return names;

    const { groups, subGroups } = nameSections(sections, names.data.tags);
    const folderIds = [...new Set(subGroups.map(({ tagId }) => tagId))];
    const answers = yield* all(folderIds.map((tagId) => call(fetchFiles, tagId, 0)));
    const unknownIds = folderIds.filter((_tagId, index) => !answers[index]!.ok);
    if (unknownIds.length > 0 && unknownIds.length === folderIds.length) return fail('no folder has answered');

    // Replace the stored library only after all responses have arrived, so that it stays on screen until then.
    yield* put(actions.init(groups, subGroups));
    for (const [index, answer] of answers.entries())
      if (answer.ok) yield* LibrarySagas.addFiles(folderIds[index]!, 0, answer.data.documents);
    yield* put(actions.cleanEmptyContent(unknownIds));
    if (unknownIds.length === 0) yield* put(actions.loadLibrarySuccess(lang));
    return success(undefined);
  });

  private static *addFiles(tagId: string, skip: number, documents: Parameters<typeof toFile>[0][]): Saga {
    const files = documents.map((document) => toFile(document, tagId));
    const received = receivedLength(documents);
    yield* put(actions.loadFilesSuccess(tagId, files, { nextSkip: skip + received, fullLoaded: received < PAGE_SIZE }));
  }

  static loadFiles = withRequest<Request<'requestLoadFiles'>>(
    ({ payload }) => loadFilesRequest(payload.tagId),
    {},
    function* ({ payload: { tagId } }) {
      const folder = yield* select(selectors.subGroupById, tagId);
      if (!folder || folder.fullLoaded) return undefined;
      const result = yield* fetchFiles(tagId, folder.nextSkip);
      if (result.ok) yield* LibrarySagas.addFiles(tagId, folder.nextSkip, result.data.documents);
      return result;
    },
  );

  /** Loads a single file, e.g. one that was opened by a link. */
  static loadFile = withRequest<Request<'requestLoadFile'>>(
    ({ payload }) => loadFileRequest(payload.docId),
    {},
    function* ({ payload: { docId } }) {
      const result = yield* AuthService.getService().query(GET_PDFS, { docIds: [docId], skip: 0, limit: 1 });
      if (!result.ok) return result;
      const [file] = result.data.documents;
      if (!file) return fail(NOT_FOUND);
      yield* put(actions.loadFileSuccess(toFile(file)));
      return result;
    },
  );

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLoadLibrary, LibrarySagas.loadLibrary),
      queueBy(actions.requestLoadFiles, ({ payload }) => payload.tagId, LibrarySagas.loadFiles),
      latestBy(actions.requestLoadFile, ({ payload }) => payload.docId, LibrarySagas.loadFile),
    );
  }
}
