import { shareBackend } from '@/backend/testing';
import * as conversation from '@/features/chat/data/conversation';
import * as conversations from '@/features/chat/data/conversations';
import { createTestDevice, type TestDevice } from '@/platform/testing/device';
import { newest, open as enter, say, SHARED, texts } from '@/src/app/testing/colleagues';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as navigation from '@/src/state/navigation';
import * as outbox from '@/src/state/outbox';
import { actions, gameRequest, GO_TO_WEBVIEW, selectors } from './battles';
import { questionCount, questionsOf } from './battleDocument';

const [ALICE, THEO] = ['1', '2'];
const backend = shareBackend();
beforeAll(async () => {
  for (const level of ['info', 'warn'] as const) jest.spyOn(console, level).mockImplementation(() => {});
});

const open = (as: string, device?: TestDevice) => startApp({ backend, as, device });

/** Loads the list of quizzes or polls, and returns the id at the given index. */
async function choose(phone: RunningApp, type: 'battleQuiz' | 'poll', place = 0) {
  phone.dispatch(actions.requestGetBattles(type, ''));
  await phone.until(() => phone.read(selectors.battleIds, type).length > place);
  return phone.read(selectors.battleIds, type)[place]!;
}

/** Reports the answer to one question, as the game's web page would. */
const answer = (
  phone: RunningApp,
  ocId: string,
  userId: string,
  position: number,
  score = 100,
  type: 'battleQuiz' | 'poll' = 'battleQuiz',
) =>
  phone.dispatch(
    actions.requestUpdatePlayerScore({ OCBattleId: ocId, type, userId, score, bonus: 10, penalty: 0, position }),
  );

/** The timeout is long, because a whole quiz sends dozens of requests one after another. */
const allSent = (phone: RunningApp) => phone.until((state) => !outbox.selectors.hasWaiting(state), 120_000);
const openedGame = (phone: RunningApp) =>
  phone.sent(navigation.actions.navigate).findLast(({ routeName }) => routeName === 'battleWebview')?.params;

async function challenge(phone: RunningApp, docId: string, conversationId?: string) {
  const before = openedGame(phone);
  const goHome = { name: 'battles' } as const;
  phone.dispatch(actions.requestCreateBattle({ docId, userIds: [THEO], conversationId, goHome }));
  phone.dispatch(actions.requestCreateBattle({ docId, userIds: [THEO], conversationId, goHome }));
  await phone.until(() => openedGame(phone) !== before);
  return openedGame(phone)!.ocId as string;
}

type Standing = { position: number; total: number };
/** Fetches every player's score in a game directly from the server. */
async function standings(phone: RunningApp, ocId: string) {
  const { games } = await phone.ask<{
    games: { allWithUsers: { user: { userId: string }; battle: number; battleParams: string }[] }[];
  }>(`{ games: BattleInstance(ocIds: ["${ocId}"]) { allWithUsers { user { userId } battle battleParams } } }`);
  return Object.fromEntries(
    games[0]!.allWithUsers.map(({ user, battle, battleParams }) => [
      user.userId,
      { battle, ...(JSON.parse(battleParams || '{}') as Standing) },
    ]),
  );
}

test('both players and the server agree on the scores after one player goes offline and restarts mid-game', async () => {
  const device = createTestDevice();
  const [alice, theoBefore] = [await open('adviser@example.com'), await open('trainer@example.com', device)];
  const docId = await choose(alice, 'battleQuiz');
  const questions = questionCount(alice.read(selectors.battleById, docId));
  const ocId = await challenge(alice, docId);
  for (let position = 0; position < questions; position += 1) answer(alice, ocId, ALICE, position);
  await allSent(alice);

  let theo = theoBefore;
  theo.dispatch(actions.requestGetOCBattle(ocId));
  await theo.until(() => theo.read(selectors.OCBattleById, ocId));
  theo.dispatch(actions.requestBattle(docId, 'battleQuiz'));
  await theo.until(() => theo.read(selectors.battleById, docId));
  await backend.failNext('setScore', 'lost');
  answer(theo, ocId, THEO, 0);
  answer(theo, ocId, THEO, 1, 0);
  await backend.expireTokens();
  device.connect(false);
  answer(theo, ocId, THEO, 2);
  theo.stop();
  device.connect(true);
  theo = await open('', device);
  for (let position = 3; position < questions; position += 1) answer(theo, ocId, THEO, position);
  await allSent(theo);

  const expected = { [ALICE]: questions * 110, [THEO]: questions * 110 - 100 };
  const held = await standings(theo, ocId);
  expect(
    Object.fromEntries(Object.entries(held).map(([userId, { battle, position }]) => [userId, [battle, position]])),
  ).toEqual({
    [ALICE]: [expected[ALICE], questions],
    [THEO]: [expected[THEO], questions],
  });
  for (const phone of [alice, theo]) {
    phone.dispatch(actions.requestGetOCBattle(ocId));
    await phone.until(() => phone.read(selectors.OCBattleById, ocId)?.comments.messages.length === 2);
    expect([ALICE, THEO].map((userId) => phone.read(selectors.playerScore, ocId, userId)!.total)).toEqual([
      expected[ALICE],
      expected[THEO],
    ]);
    expect(phone.sent(outbox.actions.refused)).toEqual([]);
  }
  const comments = alice.read(selectors.OCBattleById, ocId)!.comments.messages.map(({ text }) => text);
  expect(comments.toSorted()).toEqual(['end', 'start']);
  const history = await theo.ask<{ played: { playedGameInstance: { rank: number; totalScore: number } }[] }>(
    `{ played: BattleInstance(ocIds: ["${ocId}"], battleInstancePlayed: true) { playedGameInstance { rank totalScore } } }`,
  );
  expect(history.played).toEqual([{ playedGameInstance: { rank: 2, totalScore: expected[THEO] } }]);
  theo.dispatch(actions.loadHistory(5));
  await theo.until((state) => selectors.instanceHistory(state).length === 5);
  expect(theo.read(selectors.instanceHistoryPreview)).toMatchObject([{ rank: 2, instance: { ocId } }, {}, {}]);
});

test('a double press on the start button creates only one game, and one conversation named after the quiz', async () => {
  const alice = await open('adviser@example.com');
  const docId = await choose(alice, 'battleQuiz', 1);
  await backend.failNext('setUsersBattle', 'lost');
  const ocId = await challenge(alice, docId);
  await allSent(alice);
  const calls = (await backend.received()).map((arrival) => (arrival as { name?: string }).name);
  expect(calls.filter((name) => name === 'CreateMonoConversation')).toHaveLength(1);
  const { conversationId, users } = alice.read(selectors.OCBattleById, ocId)!;
  expect(users.map(({ userId }) => userId).toSorted()).toEqual([ALICE, THEO]);
  const { games } = await alice.ask<{ games: { ocId: string }[] }>(
    `{ games: BattleInstance(docIds: ["${docId}"]) { ocId allWithUsers { battle } } }`,
  );
  expect(games.filter((game) => game.ocId >= ocId)).toHaveLength(1);
  const { title } = alice.read(selectors.battleById, docId)!;
  await alice.until((state) => conversations.selectors.conversationById(state, conversationId)?.title === title);
  expect(alice.read(conversations.selectors.conversationById, conversationId)).toMatchObject({
    type: 'MONO',
    reference: { refId: ocId },
  });
});

test('a game is posted only in a conversation with the opponent, and closing the game opens no other conversation', async () => {
  const alice = await open('adviser@example.com');
  const docId = await choose(alice, 'battleQuiz', 3);
  type Created = { conversation: { createMonoConversation: { conversationId: string } } };
  const created = await alice.ask<Created>(
    'mutation { conversation { createMonoConversation(userId: 3) { conversationId } } }',
  );
  const withEmma = created.conversation.createMonoConversation.conversationId;
  enter(alice, withEmma);
  await alice.until((state) => conversations.selectors.conversationById(state, withEmma)?.users);

  const ocId = await challenge(alice, docId, withEmma);
  await alice.until((state) => selectors.OCBattleById(state, ocId)!.conversationId);
  expect(alice.read(selectors.OCBattleById, ocId)!.conversationId).not.toBe(withEmma);
  const opened = alice.sent(navigation.actions.navigate).map(({ routeName }) => routeName);
  expect(opened.slice(-2)).toEqual(['battles', 'battleWebview']);
});

test('an incoming quiz challenge shows a popup, unless the user is already viewing the conversation with the challenge', async () => {
  const [alice, theo] = [await open('adviser@example.com'), await open('trainer@example.com')];
  const popUpId = () => theo.read(app.selectors.popUpConfig)?.templateProps?.ocId;
  const hasNews = (ocId: string) =>
    theo.until((state) =>
      Object.values(state.notifications.byIds).some(({ coreObjects: [object] }) => object?.ocId === ocId),
    );
  enter(theo);
  const docId = await choose(alice, 'battleQuiz', 1);
  const shownId = await challenge(alice, docId, SHARED);
  await hasNews(shownId);
  await theo.until(() => newest(theo)?.reference?.refId === shownId);
  // Popups are delayed, so wait long enough to be sure.
  await new Promise((resolve) => setTimeout(resolve, 1200));
  expect(popUpId()).toBeUndefined();

  // The popup appears while the message with the challenge is late, and closes when the message arrives.
  await backend.delayNext('postReference', 60_000);
  const lateId = await challenge(alice, docId, SHARED);
  await theo.until(() => popUpId() === lateId);
  await backend.clear();
  await theo.until(() => newest(theo)?.reference?.refId === lateId);
  expect(popUpId()).toBeUndefined();

  theo.dispatch(conversation.actions.clearConversation());
  const unseenId = await challenge(alice, docId, SHARED);
  await theo.until(() => popUpId() === unseenId);
});

test('starting a quiz opens no game if the request that adds its players fails, and works on the second attempt', async () => {
  const alice = await open('adviser@example.com');
  const docId = await choose(alice, 'battleQuiz', 2);
  await backend.failNext('setUsersBattle', { message: 'no' } as never);
  alice.dispatch(actions.requestCreateBattle({ docId, userIds: [THEO] }));
  await alice.until((state) => state.app.requests[`create battle ${docId}`]?.fail);
  expect([openedGame(alice), alice.read(selectors.docByOcIds, docId).length]).toEqual([undefined, 0]);
  await challenge(alice, docId);
});

test('a link to a removed poll shows a banner and does not leave the user on the loading screen', async () => {
  const alice = await open('adviser@example.com');
  const openings = () => alice.sent(navigation.actions.navigate).map(({ routeName }) => routeName);
  const before = openings();
  for (const [place, opened] of [
    ['home', []],
    ['loading', ['appStack']],
  ] as const) {
    alice.goTo(place);
    alice.dispatch(app.actions.setBannerConfig());
    alice.dispatch(actions.requestGoToWebview({ docId: '999999', type: 'poll' }));
    await alice.until(
      (state) => state.app.bannerConfig?.text === 'poll_gone' && app.selectors.request(state, GO_TO_WEBVIEW).done,
    );
    expect(openings()).toEqual([...before, ...opened]);
  }
});

test("saves the signed-in user's vote in a poll on the server, but never another user's vote", async () => {
  const alice = await open('adviser@example.com');
  const docId = await choose(alice, 'poll');
  alice.dispatch(actions.requestGoToWebview({ docId, type: 'poll' }));
  await alice.until(() => openedGame(alice));
  const ocId = openedGame(alice)!.ocId as string;
  answer(alice, ocId, ALICE, 0, 2, 'poll');
  await allSent(alice);
  expect((await standings(alice, ocId))[ALICE]).toMatchObject({ battle: 0, score: [2], position: 1 });
  const saved = alice.sent(outbox.actions.save).length;
  answer(alice, ocId, THEO, 0, 3, 'poll');
  expect(alice.sent(outbox.actions.save)).toHaveLength(saved);
});

test('a poll posted offline shows immediately, and is delivered once and in order after a restart', async () => {
  const [before, theo] = [await open('adviser@example.com'), await open('trainer@example.com')];
  const docId = await choose(before, 'poll');
  for (const phone of [before, theo]) {
    await phone.until(() => phone.read(conversations.selectors.conversationById, SHARED));
    enter(phone);
  }
  before.device.connect(false);
  for (const name of ['postReference', 'PostTextMessage']) await backend.failNext(name, 'cut', { times: 100 });
  before.dispatch(actions.postReference(SHARED, docId));
  const { title } = before.read(selectors.battleById, docId)!;
  expect(newest(before)).toMatchObject({
    isSending: true,
    reference: { refId: docId, notion: 'Doc', type: 'poll', title },
  });
  say(before, 'what do you think?');

  const alice = await before.restart();
  enter(alice);
  await alice.until(() => texts(alice, 2).join() === 'what do you think?,');
  await backend.clear();
  alice.device.connect(true);
  await theo.until(() => newest(theo)?.data.text === 'what do you think?');
  await alice.until(() => newest(alice)?.received);
  for (const phone of [alice, theo]) {
    const references = () =>
      phone
        .read(conversations.selectors.conversationMessagesIds, SHARED)
        .map((id) => phone.read(conversations.selectors.messageById, id)!.reference);
    // Wait until the server has confirmed both chat messages, which can happen in either order.
    await phone.until((state) => references()[1] && !conversations.selectors.hasUnsentMessages(state));
    expect(references()[1]).toMatchObject({ refId: docId, type: 'poll', title });
    expect(references().filter((reference) => reference?.refId === docId)).toHaveLength(1);
  }
});

test.each(['first', 'last'])(
  'a device on which the user left a quiz open at the %s question does not overwrite the result from another device',
  async (question) => {
    const [phone, tablet] = [await open('adviser@example.com'), await open('adviser@example.com')];
    const docId = await choose(phone, 'battleQuiz');
    const questions = questionCount(phone.read(selectors.battleById, docId));
    const ocId = await challenge(phone, docId);
    const left = question === 'first' ? 0 : questions - 1;
    for (let position = 0; position < left; position += 1) answer(phone, ocId, ALICE, position);
    await allSent(phone);
    tablet.dispatch(actions.requestGetOCBattle(ocId));
    await tablet.until(() => tablet.read(selectors.OCBattleById, ocId));
    tablet.dispatch(actions.requestBattle(docId, 'battleQuiz'));
    await tablet.until(() => tablet.read(selectors.battleById, docId));
    for (let position = left; position < questions; position += 1) answer(phone, ocId, ALICE, position);
    await allSent(phone);

    answer(tablet, ocId, ALICE, left, 0);
    await allSent(tablet);
    expect((await standings(phone, ocId))[ALICE]).toMatchObject({ battle: questions * 110, position: questions });
    await tablet.until((state) => selectors.playerScore(state, ocId, ALICE)!.total === questions * 110);
    const isSummary = (arrival: object) => (arrival as { name?: string }).name === 'postSummary';
    expect((await backend.received()).filter(isSummary)).toHaveLength(1);
  },
);

test('two reports about the same question of a quiz both count', async () => {
  const alice = await open('adviser@example.com');
  const ocId = await challenge(alice, await choose(alice, 'battleQuiz'));
  answer(alice, ocId, ALICE, 0);
  answer(alice, ocId, ALICE, 0, -20);
  await allSent(alice);
  expect((await standings(alice, ocId))[ALICE]).toMatchObject({ battle: 100, position: 1 });
});

test('after a rejected score, the next answer also saves the points of the one before', async () => {
  const alice = await open('adviser@example.com');
  const ocId = await challenge(alice, await choose(alice, 'battleQuiz'));
  await backend.failNext('setScore', { message: 'No' });
  for (const position of [0, 1]) {
    answer(alice, ocId, ALICE, position);
    await allSent(alice);
  }
  expect(alice.sent(outbox.actions.refused)).toHaveLength(1);
  expect((await standings(alice, ocId))[ALICE]).toMatchObject({ battle: 220, position: 2 });
});

test('users who open a new poll at the same time get the same game', async () => {
  const people = [await open('adviser@example.com'), await open('trainer@example.com')];
  const docId = await choose(people[0]!, 'poll', 1);
  await choose(people[1]!, 'poll', 1);
  // Nobody has opened the poll yet, as far as the two users can see.
  await backend.failNext('requestBattle', { status: 200, body: { data: { OCBattle: [] } } }, { times: 2 });
  for (const phone of people) phone.dispatch(actions.requestGoToWebview({ docId, type: 'poll' }));
  for (const phone of people) await phone.until(() => openedGame(phone));
  const late = await open('expert@example.com');
  late.dispatch(actions.requestGoToWebview({ docId, type: 'poll' }));
  await late.until(() => openedGame(late));
  expect(new Set([...people, late].map((phone) => openedGame(phone)!.ocId)).size).toBe(1);
});

test('a changed vote in a poll goes out as it was given, and no reload restores the old one', async () => {
  const alice = await open('adviser@example.com');
  const docId = await choose(alice, 'poll', 2);
  alice.dispatch(actions.requestGoToWebview({ docId, type: 'poll' }));
  await alice.until(() => openedGame(alice));
  const ocId = openedGame(alice)!.ocId as string;
  const votes = () => alice.read(selectors.playerScore, ocId, ALICE)?.score;
  for (const position of [0, 1, 2]) answer(alice, ocId, ALICE, position, 1, 'poll');
  await allSent(alice);

  await backend.delayNext('setScore', 500);
  answer(alice, ocId, ALICE, 1, 2, 'poll');
  alice.dispatch(actions.requestGetOCBattle(ocId));
  await alice.until((state) => app.selectors.request(state, gameRequest(ocId)).done);
  expect(votes()).toEqual([1, 2, 1]);
  await allSent(alice);
  const { content } = alice.sent(outbox.actions.save).findLast(({ change }) => change.kind === 'poll answer')!.change;
  const { id, answers } = questionsOf(alice.read(selectors.battleById, docId)!)[1]!;
  expect(content).toMatchObject({ questionId: id, choiceId: answers![1]!.id });
});

test('the list of quizzes goes on after a page that is not full', async () => {
  const alice = await open('adviser@example.com');
  await choose(alice, 'battleQuiz');
  const documents = alice
    .read(selectors.battleIds, 'battleQuiz')
    .slice(0, 49)
    .map((docId) => ({ docId, pages: [] }));
  await backend.failNext('requestBattle', { status: 200, body: { data: { documents } } });
  alice.dispatch(actions.requestGetBattles('battleQuiz', ''));
  await alice.until(() => alice.read(selectors.list, 'battleQuiz').nextSkip === documents.length);
  expect(alice.read(selectors.list, 'battleQuiz').isComplete).toBe(false);
});
