/*
 * Drives a started app through its store against one test back end, and checks what lessons,
 * progress, library files, PDFs and filter tags look like after loading, failing or going offline.
 * Each test starts its own app, dispatches request actions, waits with `until` for a condition on
 * the state, and then compares what the selectors read. Several waits compare a request's `count`
 * with the value from before the dispatch, because the outcome of an earlier request is still in
 * the state. Some tests replace `fetch` or delay answers to produce responses that the back end
 * would not give by itself.
 */
import { shareBackend } from '@/backend/testing';
import * as document from '@/features/content/data/document';
import * as meProfile from '@/features/people/data/meProfile';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as outbox from '@/src/state/outbox';
import { COMPLETED } from './catalogue';
import * as degreesRef from './degreesRef';
import { GET_TAGS } from './degreesRef.graphql';
import * as library from './library';
import * as pdfSection from './pdfSection';

const { actions, selectors } = degreesRef;
const progressOf = degreesRef.createSelectorLessonProgressById();

const backend = shareBackend();

/** Opens the first course in the learning tab, and returns its id. */
async function openDegree(alice: RunningApp): Promise<string> {
  alice.dispatch(actions.requestLoadDegrees());
  await alice.until((state) => selectors.degrees(state).length > 0);
  const { degreeId } = alice.read(selectors.degrees)[0]!;
  alice.dispatch(actions.requestLoadPrograms(degreeId));
  await alice.until((state) => selectors.programs(state, degreeId).length > 0);
  return degreeId;
}

/**
 * Waits for two things: the request for this id is done, and the slice holds this lesson. The
 * slice has room for one open lesson, so the request alone would not prove which lesson the final
 * read returns.
 */
async function openLesson(alice: RunningApp, lessonId: string) {
  alice.dispatch(actions.requestLoadLesson(lessonId));
  await alice.until(
    (state) =>
      app.selectors.request(state, degreesRef.loadLessonRequest(lessonId)).done &&
      selectors.lesson(state).lessonId === lessonId,
  );
  return alice.read(selectors.lesson);
}

/**
 * Returns a promise, not a boolean, so it must be awaited. It resolves once no entry is waiting in
 * the outbox.
 */
const isCounted = (alice: RunningApp) => alice.until((state) => !outbox.selectors.hasWaiting(state));

/**
 * Reads `count` before the dispatch, since an earlier successful load would otherwise end the wait
 * at once. It also asks for `success`, so a failed load does not end the wait.
 */
async function loadProgress(alice: RunningApp, degreeId: string) {
  const name = degreesRef.loadProgressRequest(degreeId);
  const { count } = alice.read(app.selectors.request, name);
  alice.dispatch(actions.requestLearningProgress(degreeId));
  await alice.until(
    (state) => app.selectors.request(state, name).count > count && app.selectors.request(state, name).success,
  );
}

test('a lesson taken offline survives an app kill, and is scored exactly once when the network returns', async () => {
  const alice = await startApp({ backend, as: 'adviser@example.com' });
  const degreeId = await openDegree(alice);
  await loadProgress(alice, degreeId);
  const lessons = alice.read(selectors.programs, degreeId).flatMap((program) => program.lessons);
  // A lesson without a `read` value has no earlier progress that could account for the points
  // checked at the end. The test needs at least one such lesson among the programs.
  const { lessonId } = lessons.find((each) => alice.read(progressOf, each.lessonId).read === undefined)!;
  const lesson = await openLesson(alice, lessonId);
  // The cover must be on the device before the connection is cut, as it could not be downloaded
  // afterwards.
  await alice.until(() => alice.device.offlineImages.lessons.includes(lesson.picCover!));

  alice.device.connect(false);
  await backend.makeUnreachable();
  for (const { pageId, langId } of lesson.pages!)
    alice.dispatch(document.actions.requestReadPage(lessonId, pageId, langId));
  // Takes the second to last page, so the lesson needs two pages or more. The same score is sent
  // twice on purpose: the test expects `rawPoints: 1` in the end, not 2.
  const { pageId, langId } = lesson.pages!.at(-2)!;
  alice.dispatch(document.actions.requestIncScore(lessonId, pageId, langId));
  alice.dispatch(document.actions.requestIncScore(lessonId, pageId, langId));
  alice.stop();

  // Starts a second app on the same device while the back end is still unreachable, so the lesson
  // and its read marks can come only from what the first app stored there.
  const again = await startApp({ backend, device: alice.device });
  again.dispatch(actions.requestLoadLesson(lessonId));
  await again.until((state) => selectors.pages(state).length > 0);
  expect(again.read(selectors.lesson)).toEqual({
    ...lesson,
    pages: lesson.pages!.map((page) => ({ ...page, me: { read: 1 } })),
  });

  // The back end has to answer again before the device reconnects, so that whatever the
  // reconnection sends can arrive.
  await backend.clear();
  again.device.connect(true);
  // Progress is requested only after the outbox is empty. An earlier answer might not yet include
  // the pages and the score taken offline.
  await isCounted(again);
  await loadProgress(again, degreeId);
  expect(again.read(progressOf, lessonId)).toMatchObject({ statusId: COMPLETED, rawPoints: 1 });
  again.stop();
}, 60_000);

test('the file library loads again if a folder failed or another device has changed the language, and can load a single file by id', async () => {
  const alice = await startApp({ backend, as: 'adviser@example.com' });
  // Unlike `loadProgress`, this waits for `done` and not for `success`, because the first visit is
  // meant to contain a failure.
  const visit = async () => {
    const { count } = alice.read(app.selectors.request, library.LOAD_LIBRARY);
    alice.dispatch(library.actions.requestLoadLibrary());
    await alice.until(
      (state) =>
        app.selectors.request(state, library.LOAD_LIBRARY).count > count &&
        app.selectors.request(state, library.LOAD_LIBRARY).done,
    );
  };
  const folders = () =>
    alice
      .read(library.selectors.groupIds)
      .flatMap((groupId) => alice.read(library.selectors.subGroupIds, groupId) ?? []);
  // Counts folders whose list of files is present but empty. A folder without any list gives
  // `undefined`, which is not equal to 0, and is left out.
  const emptyFolders = () =>
    folders().filter((tagId) => alice.read(library.selectors.subGroupFileIds, tagId)?.length === 0);

  // A single failed answer must leave exactly one folder empty and the library marked as not
  // loaded, so that the next visit fetches again. This also relies on no other folder being empty
  // in the test data.
  await backend.failNext('GetCategoryFiles', { message: 'not now' });
  await visit();
  expect([emptyFolders().length, alice.read(library.selectors.isLoaded)]).toEqual([1, false]);
  await visit();
  expect([emptyFolders().length, alice.read(library.selectors.isLoaded)]).toEqual([0, true]);

  const titles = () => folders().map((tagId) => alice.read(library.selectors.subGroupById, tagId)!.title);
  const before = titles();
  // Changes the language by a direct mutation, as another device would. The app learns of it when
  // it loads the profile below, and `isLoaded` must then turn false before the next visit.
  await alice.ask('mutation { me { profile(input: { lang: "fr" }) { userId } } }');
  alice.dispatch(meProfile.actions.requestLoadProfile());
  await alice.until((state) => !library.selectors.isLoaded(state));
  await visit();
  expect(titles()).not.toEqual(before);

  const [docId] = alice.read(library.selectors.subGroupFileIds, folders()[0]!)!;
  // The id is read first because this action empties the library. The file found afterwards must
  // therefore come from the request by id.
  alice.dispatch(app.actions.clearPersist());
  expect(alice.read(library.selectors.fileById, docId!)).toBeUndefined();
  alice.dispatch(library.actions.requestLoadFile(docId!));
  await alice.until((state) => library.selectors.fileById(state, docId!)?.url);
  alice.stop();
}, 60_000);

test('the PDF list keeps paging after a page with null entries, and a new search replaces the list', async () => {
  const alice = await startApp({ backend, as: 'adviser@example.com' });
  const load = async (search: string, skip: number) => {
    const { count } = alice.read(app.selectors.request, 'pdfs');
    alice.dispatch(pdfSection.actions.requestLoadPDFs({ requestName: 'pdfs', skip, limit: 3, search }));
    await alice.until(
      (state) => app.selectors.request(state, 'pdfs').count > count && app.selectors.request(state, 'pdfs').done,
    );
    return { held: alice.read(pdfSection.selectors.pdfIds).length, ...alice.read(pdfSection.selectors.paging) };
  };
  // Keeps the real function before the spy replaces it; otherwise the mock would call itself
  // without end.
  const fetchAnswer = globalThis.fetch;
  const withNull = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, request) => {
    const response = await fetchAnswer(url, request);
    if (!String(request?.body).includes('getAllDocuments')) return response;
    // Reading the JSON uses up the response's body, so the changed answer is returned in a new
    // `Response`. Other requests have already been passed on unread.
    const answer = await response.json();
    answer.data.documents[1] = null;
    return Response.json(answer);
  });
  // The offset counts the null entry but the list does not: 3 entries with one null give 2 held
  // and `nextSkip` 3. The next page is complete, so 2 + 3 = 5 are held and the offset is 6.
  expect(await load('', 0)).toEqual({ held: 2, nextSkip: 3, isComplete: false });
  withNull.mockRestore();
  expect(await load('', 3)).toEqual({ held: 5, nextSkip: 6, isComplete: false });
  expect(await load('no such words', 0)).toEqual({ held: 0, nextSkip: 0, isComplete: true });
});

test("loads a course's lessons, a lesson's pages and the paged list of all lessons", async () => {
  const alice = await startApp({ backend, as: 'adviser@example.com' });
  const degreeId = await openDegree(alice);
  const programs = alice.read(selectors.programs, degreeId);
  const lessonIds = programs.flatMap(({ lessons }) => lessons.map(({ lessonId }) => lessonId));
  alice.dispatch(actions.requestLoadLessonByDegree(degreeId));
  alice.dispatch(actions.requestLoadPages(degreeId, programs[0]!.programId, lessonIds[0]!));
  await alice.until((state) => selectors.lessonByDegreeIds(state, degreeId) && state.degreesRef.pages.length > 0);
  expect(alice.read(selectors.lessonByDegreeIds, degreeId)).toEqual(lessonIds);

  // The wait counts on the fetching flag being set by the time `until` looks at the state;
  // otherwise it would return the previous numbers.
  const loadLessons = async (limit: number, override?: boolean) => {
    alice.dispatch(actions.requestLoadLessons('', undefined, limit, override));
    await alice.until((state) => !selectors.isFecthingLessons(state));
    return [alice.read(selectors.lessonsIds).length, alice.read(selectors.isFullLoadedLessons)];
  };
  // The calls run one after another, so the list grows from 2 to 4 lessons. The third passes
  // `override`, which starts the list again and leaves 1.
  expect([await loadLessons(2), await loadLessons(2), await loadLessons(1, true)]).toEqual([
    [2, false],
    [4, false],
    [1, false],
  ]);
  expect((await loadLessons(1000))[1]).toBe(true);
});

test('a reopened lesson remembers which pages were read', async () => {
  const alice = await startApp({ backend, as: 'expert@example.com' });
  const degreeId = await openDegree(alice);
  const { lessonId } = alice.read(selectors.programs, degreeId)[0]!.lessons[0]!;
  const unread = (await openLesson(alice, lessonId)).pages!.find(({ me }) => !me.read)!;
  alice.dispatch(document.actions.requestReadPage(lessonId, unread.pageId, unread.langId));
  // Requests the lesson again right after the read, without waiting for the outbox, so the read
  // mark must survive the reload.
  alice.dispatch(actions.requestLoadLesson(lessonId));
  await alice.until((state) => selectors.pages(state).some(({ pageId, me }) => pageId === unread.pageId && me.read));
  alice.stop();
});

test('ignores filter tags that arrive after the user has reset the lesson filter', async () => {
  const alice = await startApp({ backend, as: 'adviser@example.com' });
  const [program] = alice.read(selectors.programs, await openDegree(alice));
  const ask = actions.requestLoadTags(program!.programId);
  // Two answers are delayed: the one for the app's request and the one for the test's own query,
  // which serves as the timer.
  await backend.lagNext('getTags', 300, { times: 2 });
  alice.dispatch(ask);
  alice.dispatch(actions.saveTags([]));
  // This request is delayed as long as the request above. When it ends, the response above has arrived, too.
  await alice.run(() => alice.service.query(GET_TAGS, { docIds: [program!.programId] }));
  expect(alice.read(selectors.tags)).toEqual([]);

  // The same request now fills the list. This shows that the program does have tags, so the empty
  // list above was not due to missing data, and that a reset does not block later requests.
  alice.dispatch(ask);
  await alice.until((state) => selectors.tags(state).length > 0);
});

test("a lesson opened by a link removes no lessons from a back-office user's open course", async () => {
  const alice = await startApp({ backend, as: 'admin@example.com' });
  const fetchAnswer = globalThis.fetch;
  // Without `skipGrants`, the server returns only the lessons for the user's own country. Here: one for each program.
  const withGrants = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, request) => {
    const response = await fetchAnswer(url, request);
    if (!/query Programs.*"skipGrants":false/.test(String(request?.body))) return response;
    const answer = await response.json();
    // Keeps the first lesson of each program and drops the others.
    for (const program of answer.data.degrees[0].programs) program.lessons.splice(1);
    return Response.json(answer);
  });
  const degreeId = await openDegree(alice);
  const countLessons = () => alice.read(selectors.programs, degreeId).flatMap(({ lessons }) => lessons).length;
  const few = countLessons();
  // Loads the same course with the last argument set to true, which the mock leaves whole, so the
  // count must rise above `few`.
  alice.dispatch(actions.requestLoadPrograms(degreeId, null, true));
  await alice.until(() => countLessons() > few);
  const all = countLessons();

  const { degrees } = await alice.ask<{
    degrees: { degreeId: string; programs: { lessons: { lessonId: string }[] }[] }[];
  }>('{ degrees { degreeId programs { lessons { lessonId } } } }');
  const last = degrees.at(-1)!;
  await openLesson(alice, last.programs[0]!.lessons[0]!.lessonId);
  // Opening the lesson also leads to a progress request for its course. The count is compared only
  // after that has ended, and the mock stays active until then, because a reduced answer is what
  // could remove lessons.
  await alice.until((state) => app.selectors.request(state, degreesRef.loadProgressRequest(last.degreeId)).done);
  withGrants.mockRestore();
  expect(countLessons()).toBe(all);
});
