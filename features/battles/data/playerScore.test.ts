import { questionCount, toBattleDocument } from './battleDocument';
import { toGame } from './battleInstance';
import { addReport, type PlayerScore, readScore, type ScoreReport } from './playerScore';

const play = (type: 'battleQuiz' | 'poll', ...reports: ScoreReport[]) =>
  reports.reduce<PlayerScore | undefined>((score, report) => addReport(score, type, report), undefined);

test.each<[string, PlayerScore | undefined, Partial<PlayerScore>]>([
  [
    'the points of a quiz are added up',
    play('battleQuiz', { score: 10, bonus: 2, position: 0 }, { penalty: 1, position: 1 }, { score: 5, position: 2 }),
    { score: 15, bonus: 2, penalty: 1, total: 16, position: 3 },
  ],
  [
    'an answer with an invalid position counts as the first answer',
    play('battleQuiz', { score: 5, position: 'x' }),
    { position: 1 },
  ],
  [
    'the answers of a poll are listed',
    play('poll', { score: 2, position: 0 }, { score: 1, position: 1 }),
    { score: [2, 1], total: [2, 1], position: 2 },
  ],
  [
    'a changed answer in a poll replaces only the earlier answer to the same question',
    play('poll', { score: 2, position: 0 }, { score: 3, position: 1 }, { score: 1, position: 0 }),
    { score: [1, 3], position: 1 },
  ],
  [
    'a score saved by another app version is continued',
    addReport(readScore({ battle: 40, battleParams: '{"score":12,"position":5}' }), 'battleQuiz', {
      score: 3,
      position: 5,
    }),
    { score: 15, total: 43, position: 6 },
  ],
  [
    'an invalid score is replaced by the stored points',
    readScore({ battle: 40, battleParams: '{"score":"x","position":null}' }),
    { score: 40, total: 40, position: 0 },
  ],
  [
    'a value that is neither number nor string becomes 0, and unknown fields are kept',
    readScore({ battle: 4, battleParams: '{"bonus":{"toString":1},"position":"2","streak":3}' }),
    { bonus: 0, position: 2, streak: 3 } as Partial<PlayerScore>,
  ],
  ['an empty score becomes 0', readScore({ battle: 0, battleParams: '' }), { total: 0, position: 0 }],
])("a player's score is correct, both for new answers and for saved scores: %s", (_what, score, expected) => {
  expect(score).toMatchObject(expected);
});

test.each([
  ['both exist', '{"data":{"questions":[{},{}]}}', '{"questionmax":6}', 2],
  ['no questions are listed', '{"data":{}}', '{"questionmax":6}', 6],
  ['the config is invalid JSON, so the number is unknown (-1)', '{"data":{"questions":[{}]}}', '{broken', -1],
])(
  'the number of questions in a quiz is taken from its question list, or else from its config: %s',
  (_what, data, battleConfig, count) => {
    expect(questionCount(toBattleDocument({ pages: [{ data, battleConfig }] } as never))).toBe(count);
  },
);

test("reading a game's scores skips entries without a user", () => {
  const players = [null, { userId: '0' }, { userId: '2' }].map((user) => ({ user, battle: 7, battleParams: null }));
  const { scores } = toGame({ ocId: '9', documents: [], me: null, players } as never, '1');
  expect(scores).toEqual({ 2: expect.objectContaining({ total: 7 }) });
});
