import { questionCount, toBattleDocument } from './battleDocument';
import { toGame } from './battleInstance';
import { addReport, type PlayerScore, readScore, type ScoreReport } from './playerScore';

const play = (type: 'battleQuiz' | 'poll', ...reports: ScoreReport[]) =>
  reports.reduce<PlayerScore | undefined>((score, report) => addReport(score, type, report), undefined);

test.each<[string, PlayerScore | undefined, Partial<PlayerScore>]>([
  [
    'sums the points of a quiz',
    play('battleQuiz', { score: 10, bonus: 2, position: 0 }, { penalty: 1, position: 1 }, { score: 5, position: 2 }),
    { score: 15, bonus: 2, penalty: 1, total: 16, position: 3 },
  ],
  [
    'treats an answer with an invalid position as the first answer',
    play('battleQuiz', { score: 5, position: 'x' }),
    { position: 1 },
  ],
  [
    'lists the answers of a poll',
    play('poll', { score: 2, position: 0 }, { score: 1, position: 1 }),
    { score: [2, 1], total: [2, 1], position: 2 },
  ],
  [
    'restarts a poll when an earlier question is answered again',
    play('poll', { score: 2, position: 0 }, { score: 1, position: 0 }),
    { score: [1], position: 1 },
  ],
  [
    'continues a score saved by another app version',
    addReport(readScore({ battle: 40, battleParams: '{"score":12,"position":5}' }), 'battleQuiz', {
      score: 3,
      position: 5,
    }),
    { score: 15, total: 43, position: 6 },
  ],
  [
    'falls back to the stored points when the score is invalid',
    readScore({ battle: 40, battleParams: '{"score":"x","position":null}' }),
    { score: 40, total: 40, position: 0 },
  ],
  [
    'reads a value that is neither number nor string as 0, and keeps unknown fields',
    readScore({ battle: 4, battleParams: '{"bonus":{"toString":1},"position":"2","streak":3}' }),
    { bonus: 0, position: 2, streak: 3 } as Partial<PlayerScore>,
  ],
  ['reads an empty score as 0', readScore({ battle: 0, battleParams: '' }), { total: 0, position: 0 }],
])('%s', (_what, score, expected) => {
  expect(score).toMatchObject(expected);
});

test.each([
  [
    'counts the listed questions in preference to questionmax',
    '{"data":{"questions":[{},{}]}}',
    '{"questionmax":6}',
    2,
  ],
  ['uses questionmax when no questions are listed', '{"data":{}}', '{"questionmax":6}', 6],
  ['gives a question count of -1 when the config is invalid JSON', '{"data":{"questions":[{}]}}', '{broken', -1],
])('%s', (_what, data, battleConfig, count) => {
  expect(questionCount(toBattleDocument({ pages: [{ data, battleConfig }] } as never))).toBe(count);
});

test("parsing a game's scores skips entries without a user", () => {
  const players = [null, { userId: '0' }, { userId: '2' }].map((user) => ({ user, battle: 7, battleParams: null }));
  const { scores } = toGame({ ocId: '9', documents: [], me: null, players } as never, '1');
  expect(scores).toEqual({ 2: expect.objectContaining({ total: 7 }) });
});
