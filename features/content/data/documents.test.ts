/*
 * Drives a running app against a test back end, then compares what the app's selectors show with
 * what the back end holds or has received. Most tests share one app, `alice`, and all share one
 * back end. State therefore carries over from test to test, so they measure from a baseline or
 * clear the back end before counting requests. Delays and failures are arranged before the action
 * whose request they are to hit. The last two tests start an app of their own.
 */
import { shareBackend } from '@/backend/testing';
import * as meProfile from '@/features/people/data/meProfile';
import { shareApp } from '@/src/app/testing/shareApp';
import { startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import * as document from './document';
import * as insight from './insight';
import { insightRequest } from './toInsight';
import * as preview from './preview';

const backend = shareBackend();
/**
 * Reassigned by the offline test, which restarts the app. Helpers must read this variable at call
 * time, or they would go on using the app from before the restart.
 */
let alice = shareApp(backend);

type Marks = { all: { vote: number }; me: { vote: number; bookmark: number } };
const operations = async (name: string) => (await backend.received()).filter((arrival) => arrival.name === name).length;
const onBackEnd = async (docId: string) =>
  (await alice.ask<{ documents: Marks[] }>(`{ documents(docIds: [${docId}]) { all { vote } me { vote bookmark } } }`))
    .documents[0]!;
const shown = (docId: string) => ({
  meLike: alice.read(document.selectors.meLike, docId),
  vote: alice.read(document.selectors.vote, docId),
});
/**
 * Passes the like state shown at this moment, so repeated taps alternate only if the app updates
 * that state synchronously after each dispatch.
 */
const toggle = (docId: string) =>
  alice.dispatch(document.actions.requestVote(docId, alice.read(document.selectors.meLike, docId)));
const allSent = () => alice.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);

/** Starts a new search for documents of one type and returns their ids. */
async function list(type: 'insight' | 'card', skip = 0, limit = 4) {
  alice.dispatch(preview.actions.requestDocuments('', skip, limit, true, { types: [type] }));
  await alice.until((state) => app.selectors.request(state, preview.DOCUMENT_SEARCH).done && !state.preview.isFetching);
  // The cast is unchecked: with fewer than three results, a destructured id is undefined.
  return alice.read(preview.selectors.documentsIds) as [string, string, string];
}

test('a late response with the ranking of one game does not replace the ranking of the game requested after it', async () => {
  type Lesson = { lessonId: string; title: string };
  const { degrees } = await alice.ask<{ degrees: { programs: { lessons: Lesson[] }[] }[] }>(
    '{ degrees { programs { lessons { lessonId title } } } }',
  );
  const lessons = degrees.flatMap(({ programs }) => programs.flatMap((program) => program.lessons));
  const [first, last] = lessons.flatMap(({ lessonId, title }) => (title.endsWith(': a game') ? [lessonId] : [])) as [
    string,
    string,
  ];
  // Holds back the ranking of the first game, so that the ranking of the second one arrives before
  // it.
  await backend.lagNext('rankings', 300);
  for (const id of [first, last])
    alice.dispatch(document.actions.requestLoadLeaderBoard(id, id, 3, 2, 'gameProgressGlobalRanking'));
  // Waits for both requests. Checking after the second game alone could finish before the late
  // response has had a chance to do damage.
  await alice.until((state) => [first, last].every((id) => app.selectors.request(state, id).success));
  const userIds = alice.read(document.selectors.globalRankingIdsByLessonId, last)!;
  // Rows are kept by user id for one game only. Had the late response replaced them, players of
  // both games would resolve to rows with the first game's id. Three rows are expected because the
  // limit is 3.
  expect(userIds.map((userId) => alice.read(document.selectors.globalRankItemByRankingId, userId)?.documentId)).toEqual(
    [last, last, last],
  );
});

test('after rapidly toggling likes on two documents, the app shows the same like counts as the back end', async () => {
  const [first, second] = await list('insight');
  const before = [await onBackEnd(first), await onBackEnd(second)];
  // An odd number of taps ends opposite to the start: a count of 7 without a like goes 8, 7, 8, 7,
  // 8.
  for (let tap = 0; tap < 5; tap += 1) toggle(first);
  toggle(second);
  const after = before.map(({ all, me }) => ({ meLike: me.vote === 0, vote: all.vote + (me.vote === 0 ? 1 : -1) }));
  // Nothing has been awaited since the taps, so this checks the values shown before any response
  // can arrive. The same check after sending proves that the responses do not disturb them.
  expect([shown(first), shown(second)]).toEqual(after);

  await allSent();
  const known = [await onBackEnd(first), await onBackEnd(second)];
  expect(known.map(({ all, me }) => ({ meLike: me.vote === 1, vote: all.vote }))).toEqual(after);
  expect([shown(first), shown(second)]).toEqual(after);
});

test('a stale list response does not undo a like made while it was in flight', async () => {
  const [docId] = await list('insight');
  const before = shown(docId);
  await backend.lagNext('LoadDocuments', 300);
  // Not awaited: the search is dispatched at once, and the like can then be made while its
  // response is held back.
  const loading = list('insight');
  await alice.until(({ preview: { isFetching } }) => isFetching);
  toggle(docId);
  const wished = shown(docId);
  expect(wished.meLike).toBe(!before.meLike);
  // The final check must come after both events: the like has left the outbox, and the list
  // response requested before the like has been handled.
  await allSent();
  await loading;
  expect(shown(docId)).toEqual(wished);
});

test('opens a cached article (insight) offline after a restart, and sends an offline like exactly once', async () => {
  const [, docId] = await list('insight');
  alice.dispatch(insight.actions.requestLoadInsight(docId));
  await alice.until((state) => app.selectors.request(state, insightRequest(docId)).success);
  const { pages, title } = alice.read(insight.selectors.insight)!;
  expect(pages[0]!.data.template).toMatch(/Template$/);
  // The images must be stored before the connection is cut, because the restarted app cannot fetch
  // them.
  await alice.until(() => alice.device.offlineImages.insights.length > 0);
  const before = await onBackEnd(docId);

  await backend.makeUnreachable();
  toggle(docId);
  const wished = shown(docId);
  // Does not wait for start-up to finish. The article and the like are checked while the back end
  // is still unreachable, and `appStarted` is awaited only after that.
  alice = await alice.restart({ isAwaited: false });
  await alice.until(({ insight: { recentInsights } }) => recentInsights[docId]);
  alice.dispatch(insight.actions.requestLoadInsight(docId));
  await alice.until(({ insight: { insightsRef } }) => insightsRef);
  expect(alice.read(insight.selectors.insight)).toMatchObject({ title, pages });
  expect(alice.read(preview.selectors.documentById, docId)?.title).toBe(title);
  expect(shown(docId)).toEqual(wished);

  await backend.clear();
  await alice.until(({ app: { appStarted } }) => appStarted, 40_000);
  await allSent();
  // From 5 likes, a new like must give 6: 5 would mean that it was lost, 7 that it was counted
  // twice.
  expect((await onBackEnd(docId)).all.vote).toBe(before.all.vote + (wished.meLike ? 1 : -1));
});

test('a document search loads the next page, and can retry a failed page', async () => {
  await list('card', 0, 5);
  const next = () => preview.actions.requestDocuments('', undefined, 5, false, { types: ['card'] });
  await backend.failNext('LoadDocuments', { message: 'no' });
  alice.dispatch(next());
  await alice.until((state) => app.selectors.request(state, preview.DOCUMENT_SEARCH).fail);
  // After a failure, the list must count neither as loading nor as complete, since either would
  // suggest that there is nothing to retry.
  expect([alice.read(preview.selectors.isFetching), alice.read(preview.selectors.isFullLoaded)]).toEqual([
    false,
    false,
  ]);
  alice.dispatch(next());
  // Five cards from the first page plus five from the retry. The failed attempt must neither add
  // cards nor end the search.
  await alice.until(({ preview: { documentsIds } }) => documentsIds.length === 10);
});

test('batches simultaneous document loads into one request', async () => {
  const ids = await list('card', 0, 6);
  await backend.clear();
  const loads = () => alice.sent(preview.actions.setDocumentsSuccess).length;
  const earlier = loads();
  // Dispatches each id twice in one synchronous loop: 12 actions for 6 documents, which must still
  // become a single request.
  for (const docId of [...ids, ...ids]) alice.dispatch(preview.actions.requestLoadDocument(docId));
  await alice.until(() => loads() > earlier);
  expect(await operations('LoadDocuments')).toBe(1);
});

test('sharing a document continues after one recipient fails, and the banner distinguishes partial from full success', async () => {
  const [docId] = await list('insight');
  await backend.clear();
  const send = () => alice.dispatch(document.actions.requestSendDocument(['2', '3'], docId, undefined));
  const notices = () => alice.sent(app.actions.requestSetBannerConfig).map(({ config }) => config.text);
  const before = notices().length;
  // The request for the first recipient fails, so the back end executes only the second one.
  await backend.failNext('sendDocument', { message: 'no' });
  send();
  await allSent();
  await alice.until(() => notices().length > before);
  expect(await operations('sendDocument')).toBe(1);
  send();
  await allSent();
  await alice.until(() => notices().length > before + 1);
  // Banners accumulate over the shared app's lifetime, so only those after the baseline count. The
  // first send reaches one of two recipients, the second reaches both.
  expect(notices().slice(before)).toEqual(['shared_with_some', 'document_shared']);
});

test('a document reaches each of its recipients once, although the request for one of them is refused every time', async () => {
  const [docId] = await list('insight');
  await backend.clear();
  // Keeps the real function before it is replaced. Calling `globalThis.fetch` inside the mock
  // would call the mock itself without end.
  const { fetch } = globalThis;
  const network = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    if (String(init?.body).includes('"userId":"3"')) return new Response('', { status: 403 });
    // Without this header, the back end cannot recognise a retry.
    const headers = new Headers(init?.headers);
    headers.delete('x-change');
    return fetch(url, { ...init, headers });
  });
  alice.dispatch(document.actions.requestSendDocument(['2', '3', '4'], docId, undefined));
  await allSent();
  network.mockRestore();
  const received = (await backend.received()).filter(({ name }) => name === 'sendDocument');
  // Recipient 3 is answered by the mock and never reaches the back end. If a retry repeated the
  // whole list, 2 or 4 would appear again, as the header that identifies repeats is removed.
  expect(received.map(({ content }) => (content as { userId: string }).userId)).toEqual(['2', '4']);
  expect(alice.sent(app.actions.requestSetBannerConfig).at(-1)?.config.text).toBe('shared_with_some');
});

test('after a user plays a game twice, the leaderboard shows the best score and the history lists both scores', async () => {
  const lessons = (
    await alice.ask<{ documents: { docId: string; pages: { pageId: string; data: string }[] }[] }>(
      `{ documents(types: [lesson]) { docId pages { pageId data } } }`,
    )
  ).documents;
  const games = lessons.flatMap(({ docId, pages }) =>
    pages.filter(({ data }) => data.includes('WebviewGameTemplate')).map(({ pageId }) => ({ docId, pageId })),
  );
  const { docId: lessonId, pageId } = games[0]!;
  const play = (score: number) => alice.dispatch(document.actions.requestAddGameScore(2, lessonId, pageId, score));
  play(1400);
  play(1700);
  await alice.until(({ document: { leaderBoard } }) => leaderBoard.meByLesson[lessonId]?.highestScore === 1700);
  expect(alice.read(document.selectors.leaderBoard, lessonId)![0]).toMatchObject({ rank: 1, points: 1700 });
  // The two values have different sources: `highestScore` comes from the rank response, `score`
  // from the score stored for this page. They agree here because the last round was also the best.
  expect(alice.read(document.selectors.meCurrentRank)).toMatchObject({ highestScore: 1700, score: 1700 });
  alice.dispatch(document.actions.requestLoadMeGameHistory('history', lessonId, 10));
  await alice.until(() => alice.read(document.selectors.meHistoryByLessonId, lessonId));
  expect(alice.read(document.selectors.meHistoryByLessonId, lessonId)!.map(({ score }) => score)).toEqual([1700, 1400]);
});

test('a quiz answer is not lost if the user gives it while comments are loading', async () => {
  const phone = await startApp({ backend, as: 'trainer@example.com' });
  await backend.lagNext('loadLastMessage', 60_000);
  phone.dispatch(preview.actions.requestDocuments('', 0, 40, true, { types: ['card'], pageTypes: ['feedQuizz'] }));
  const held = (docId: string) => phone.read(preview.selectors.documentById, docId)!;
  // Looks for a card whose last comment is known by id but has no content yet, which shows that
  // its comment is still being loaded.
  const findQuiz = () =>
    phone
      .read(preview.selectors.documentsIds)
      .find((docId) => held(docId).comments?.lastMessageId && !held(docId).comments?.message);
  await phone.until(findQuiz);
  const docId = findQuiz()!;
  phone.dispatch(document.actions.setQuizzAnswer(docId, 'my answer', 1));
  await phone.until(() => held(docId).me?.quizzAnswerParams);
  const answered = held(docId).me;

  await backend.clear();
  await phone.until(() => held(docId).comments?.message);
  // Adding the comment must not write back a copy of the document from before the answer.
  expect(held(docId).me).toEqual(answered);
});

test('a last comment is loaded again only after the user has changed the language on another device', async () => {
  const phone = await startApp({ backend, as: 'expert@example.com' });
  const comments = () =>
    phone
      .read(preview.selectors.documentsIds)
      .flatMap((docId) => phone.read(preview.selectors.documentById, docId)?.comments?.message?.data ?? []);
  async function load() {
    phone.dispatch(preview.actions.requestDocuments('', 0, 40, false, { types: ['card'], pageTypes: ['feedQuizz'] }));
    await phone.until((state) => app.selectors.request(state, preview.DOCUMENT_SEARCH).done);
    // The request count is cumulative, so equal results from two loads mean that the second one
    // requested no comments.
    return { shown: comments(), requests: await operations('loadLastMessage') };
  }
  const first = await load();
  expect(first.shown).not.toEqual([]);
  expect(await load()).toEqual(first);

  // Changes the language directly on the back end, as another device would. The app learns of it
  // only through the profile load that follows.
  await phone.ask('mutation { me { profile(input: { lang: "fr" }) { userId } } }');
  phone.dispatch(meProfile.actions.requestLoadProfile());
  await phone.until((state) => i18nState.selectors.lang(state) === 'fr');
  const { shown } = await load();
  expect(shown.filter((comment) => first.shown.includes(comment))).toEqual([]);
});
