import { questionCount, toBattleDocument } from './battleDocument';
import { toGame } from './battleInstance';
import { addReport, type PlayerScore, readScore, type ScoreReport } from './playerScore';

const play = (type: 'battleQuiz' | 'poll', ...reports: ScoreReport[]) =>
  reports.reduce<PlayerScore | undefined>((score, report) => addReport(score, type, report), undefined);

test.each<[string, PlayerScore | undefined, Partial<PlayerScore>]>([
  [
    'a quiz adds up',
    play('battleQuiz', { score: 10, bonus: 2, position: 0 }, { penalty: 1, position: 1 }, { score: 5, position: 2 }),
    { score: 15, bonus: 2, penalty: 1, total: 16, position: 3 },
  ],
  ['an answer without a place is the first', play('battleQuiz', { score: 5, position: 'x' }), { position: 1 }],
  [
    'a poll lists the answers',
    play('poll', { score: 2, position: 0 }, { score: 1, position: 1 }),
    { score: [2, 1], total: [2, 1], position: 2 },
  ],
  [
    'a poll begins anew with an earlier question',
    play('poll', { score: 2, position: 0 }, { score: 1, position: 0 }),
    { score: [1], position: 1 },
  ],
  [
    'what another app has written goes on',
    addReport(readScore({ battle: 40, battleParams: '{"score":12,"position":5}' }), 'battleQuiz', {
      score: 3,
      position: 5,
    }),
    { score: 15, total: 43, position: 6 },
  ],
  [
    'what cannot be read leaves the points',
    readScore({ battle: 40, battleParams: '{"score":"x","position":null}' }),
    { score: 40, total: 40, position: 0 },
  ],
  [
    'a value that is neither number nor text counts as none, and unknown members are kept',
    readScore({ battle: 4, battleParams: '{"bonus":{"toString":1},"position":"2","streak":3}' }),
    { bonus: 0, position: 2, streak: 3 } as Partial<PlayerScore>,
  ],
  ['no score is none', readScore({ battle: 0, battleParams: '' }), { total: 0, position: 0 }],
])('%s', (_what, score, expected) => {
  expect(score).toMatchObject(expected);
});

test.each([
  ['listed questions go before any number', '{"data":{"questions":[{},{}]}}', '{"questionmax":6}', 2],
  ['without a list the number counts', '{"data":{}}', '{"questionmax":6}', 6],
  ['a document that cannot be read has nobody finish', '{"data":{"questions":[{}]}}', '{broken', -1],
])('%s', (_what, data, battleConfig, count) => {
  expect(questionCount(toBattleDocument({ pages: [{ data, battleConfig }] } as never))).toBe(count);
});

test('skips scores without a user and parses the rest', () => {
  const players = [null, { userId: '0' }, { userId: '2' }].map((user) => ({ user, battle: 7, battleParams: null }));
  const { scores } = toGame({ ocId: '9', documents: [], me: null, players } as never, '1');
  expect(scores).toEqual({ 2: expect.objectContaining({ total: 7 }) });
});
