/** Tests that lesson points and quiz battle scores stay correct, despite network failures and killed apps. */
import { shareBackend } from '@/backend/testing';
import { questionCount } from '@/features/battles/data/battleDocument';
import * as battles from '@/features/battles/data/battles';
import * as documents from '@/features/content/data/document';
import { CHANGES, runWithFaults, oneOf, openPhone, random } from '@/src/app/testing/faultInjection';
import * as navigation from '@/src/state/navigation';
import * as outbox from '@/src/state/outbox';

const ENGLISH = 2;
const backend = shareBackend();

beforeAll(async () => {
  for (const level of ['info', 'warn'] as const) jest.spyOn(console, level).mockImplementation(() => {});
});

test('despite network failures and killed apps, each lesson page adds its point exactly once', async () => {
  const user = await openPhone(backend, 'developer@example.com');
  type Degrees = {
    degrees: { degreeId: string; programs: { lessons: { docId: string; pages: { pageId: string }[] }[] }[] }[];
  };
  const { degrees } = await user.phone.ask<Degrees>(
    '{ degrees { degreeId programs { lessons { docId pages { pageId } } } } }',
  );
  async function loadPoints() {
    const points = new Map<string, number>();
    for (const { degreeId } of degrees) {
      type Progress = { me: { learningProgress: { lessonId: string; rawPoints: number | null }[] } };
      const { me } = await user.phone.ask<Progress>(
        `{ me { learningProgress(degreeId: "${degreeId}") { lessonId rawPoints } } }`,
      );
      for (const { lessonId, rawPoints } of me.learningProgress) points.set(lessonId, rawPoints ?? 0);
    }
    return points;
  }
  const started = await loadPoints();
  const lessons = degrees
    .flatMap(({ programs }) => programs.flatMap((program) => program.lessons))
    .filter(({ docId }) => !started.has(docId));
  const earned = new Map(lessons.map(({ docId }) => [docId, new Set<string>()]));
  await runWithFaults(backend, [user], {
    changes: CHANGES,
    act({ phone }) {
      const { docId, pages } = oneOf(lessons);
      const { pageId } = oneOf(pages);
      earned.get(docId)!.add(pageId);
      phone.dispatch(documents.actions.requestIncScore(docId, pageId, ENGLISH));
    },
    sendAgain() {},
  });

  // The back end counts a lesson's points only once all its pages are read, so mark them all as read.
  for (const { docId, pages } of lessons)
    for (const { pageId } of pages) user.phone.dispatch(documents.actions.requestReadPage(docId, pageId, ENGLISH));
  await user.phone.until((state) => !outbox.selectors.hasWaiting(state));
  const counted = await loadPoints();
  expect([...earned.keys()].map((docId) => counted.get(docId))).toEqual([...earned.values()].map(({ size }) => size));
}, 900_000);

test("despite network failures and killed apps, a quiz battle's score counts each answer exactly once", async () => {
  const user = await openPhone(backend, 'adviser@example.com');
  const { actions, selectors } = battles;
  user.phone.dispatch(actions.requestGetBattles('battleQuiz', ''));
  await user.phone.until(() => user.phone.read(selectors.battleIds, 'battleQuiz').length > 0);
  const docId = user.phone.read(selectors.battleIds, 'battleQuiz')[0]!;
  const questions = questionCount(user.phone.read(selectors.battleById, docId));

  // Create fewer than 100 quiz battles, because only the newest 100 are still in the store after a restart.
  const games: { ocId: string; position: number; battle: number }[] = [];
  const opened = () =>
    user.phone.sent(navigation.actions.navigate).filter(({ routeName }) => routeName === 'battleWebview');
  while (games.length < Math.min(CHANGES / questions / 2, 80)) {
    user.phone.dispatch(actions.requestCreateBattle({ docId, userIds: ['2'] }));
    await user.phone.until(() => opened().length > games.length);
    games.push({ ocId: opened().at(-1)!.params!.ocId as string, position: 0, battle: 0 });
  }
  await runWithFaults(backend, [user], {
    changes: games.length * questions,
    act({ phone }) {
      const game = oneOf(games.filter(({ position }) => position < questions));
      const score = Math.floor(random() * 100);
      phone.dispatch(
        actions.requestUpdatePlayerScore({
          OCBattleId: game.ocId,
          type: 'battleQuiz',
          userId: '1',
          score,
          position: game.position,
        }),
      );
      game.position += 1;
      game.battle += score;
    },
    sendAgain() {},
  });

  for (const { ocId, battle } of games) {
    const stored = await user.phone.ask(
      `{ BattleInstance(ocIds: ["${ocId}"]) { me { battle } playedGameInstance { totalScore } } }`,
    );
    expect(stored).toEqual({ BattleInstance: [{ me: { battle }, playedGameInstance: { totalScore: battle } }] });
  }
}, 900_000);
