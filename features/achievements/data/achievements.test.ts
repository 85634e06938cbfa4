import { shareBackend } from '@/backend/testing';
import * as document from '@/features/content/data/document';
import * as degreesRef from '@/features/learning/data/degreesRef';
import { shareApp } from '@/src/app/testing/shareApp';
import type { RunningApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as outbox from '@/src/state/outbox';
import { lessonsOf } from './badgeLessons';
import * as badges from './badges';
import * as bookmarks from './bookmarks';
import { groupBadges } from './groupBadges';
import * as meBadges from './meBadges';

const backend = shareBackend();
const alice = shareApp(backend);

/** Dispatches an action and waits until the named request has finished. */
async function load(action: Parameters<RunningApp['dispatch']>[0], name: string) {
  const { count } = alice.read(app.selectors.request, name);
  alice.dispatch(action);
  await alice.until(
    (state) => app.selectors.request(state, name).count > count && app.selectors.request(state, name).done,
  );
}
const isCounted = () => alice.until((state) => !outbox.selectors.hasWaiting(state));

test('a just-passed lesson counts towards its badge and the total points', async () => {
  await load(badges.actions.requestLoadBadges(), badges.LOADING_BADGES);
  await load(meBadges.actions.requestMeBadges(), meBadges.LOADING_MY_BADGES);
  const entries = () =>
    groupBadges(
      alice.read(badges.selectors.badges),
      'internalMultipleRange',
      alice.read(meBadges.selectors.meBadges).badgesById,
    ).flatMap((group) => group.badges);
  const before = entries().find(({ myScore, display }) => display && myScore === 0)!;
  const points = alice.read(meBadges.selectors.totalPts);

  await load(badges.actions.requestBadgeDetail(before.badgeId), badges.badgeRequest(before.badgeId));
  const [program] = lessonsOf(alice.read(badges.selectors.badgeDetail, before.badgeId)!);
  const { lessonId } = program!.lessons[0]!;
  await load(degreesRef.actions.requestLoadLesson(lessonId), degreesRef.loadLessonRequest(lessonId));
  const { pages } = alice.read(degreesRef.selectors.lesson);
  for (const { pageId, langId } of pages!) alice.dispatch(document.actions.requestReadPage(lessonId, pageId, langId));
  const { pageId, langId } = pages!.at(-2)!;
  alice.dispatch(document.actions.requestIncScore(lessonId, pageId, langId));
  await isCounted();

  await load(meBadges.actions.requestMeBadges(), meBadges.LOADING_MY_BADGES);
  expect(entries().find(({ badgeId }) => badgeId === before.badgeId)!.myScore).toBe(1);
  expect(alice.read(meBadges.selectors.totalPts)).toBeGreaterThan(points);
});

test('adds up all scores that the server returns for a badge, and loading them again does not double the sum', () => {
  const trainings = [{ badges: [{ badgeId: 'a', score: 3 }] }, { badges: [{ badgeId: 'a', score: 2 }] }];
  const answer = meBadges.actions.loadMeBadgesSuccess(trainings, null);
  const once = meBadges.reducer(undefined, answer);
  expect(meBadges.reducer(once, answer)).toEqual({ badgesById: { a: 5 }, totalPts: 0, meBadgesFullyLoaded: true });
});

test('pending bookmark additions and removals override a stale list from the server', async () => {
  const ids = () => alice.read(bookmarks.selectors.bookmarksIds);
  await load(bookmarks.actions.requestBookmark(), bookmarks.LOADING_BOOKMARKS);
  const [first, ...others] = ids();
  expect(others.length).toBeGreaterThan(5);

  await backend.delayNext('handleBookmark', 3000, { times: 2 });
  alice.dispatch(document.actions.requestBookmark(first!, true));
  alice.dispatch(document.actions.requestBookmark('12345', false));
  await load(bookmarks.actions.requestBookmark(), bookmarks.LOADING_BOOKMARKS);
  expect(ids()).toEqual(['12345', ...others]);
});
