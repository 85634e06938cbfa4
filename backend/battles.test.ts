import { signText } from '@/platform/system/signature';
import { DEVELOPMENT_SECRET } from './environment.ts';
import { createTestCalls } from './testCalls.ts';
import { shareBackend } from './testing.ts';

type Game = {
  ocId: string;
  me: { battle: number; battleParams: string };
  allWithUsers: { battle: number; user: { userId: string } }[];
};
const [ALICE, THEO, EMMA] = ['1', '2', '3'];

const backend = shareBackend();

/** Creates a signed-in test player. Like the app, it sends an HMAC signature with every score. */
async function player(name: string, userId: string) {
  const { signIn, ask } = createTestCalls(backend.url);
  const { id_token } = await signIn(`${name}@example.com`);
  const call = async (query: string, variables: object = {}) => {
    const { data, errors } = await ask(query, variables, id_token);
    if (errors) throw new Error(errors[0]!.message);
    return data!;
  };
  const sign = (values: object) =>
    signText(
      `${Object.entries(values)
        .map(([key, value]) => `${key}=${value}`)
        .join('&')}&token=${id_token}`,
      DEVELOPMENT_SECRET + userId,
    );
  return {
    call,
    async keep(ocId: string, battle: number, position: number, sent = battle) {
      const params = JSON.stringify({ position, total: battle });
      const hash = await sign({ params, battle });
      const SET = `mutation ($ocId: ID!, $battle: Int!, $params: String, $hash: String!) {
        me { notify { objectCoreSecured(ocId: $ocId) { battle(battle: $battle, params: $params, hash: $hash) } } }
      }`;
      return call(SET, { ocId, battle: sent, params, hash });
    },
    async count(coreObjectId: string, score: number, position: number, isFinished = false) {
      const values = { userId, coreObjectId, score, bonus: 0, penalty: 0, position, isFinished };
      const SET = `mutation ($userId: ID!, $coreObjectId: ID!, $score: Int!, $bonus: Int, $penalty: Int, $position: Int!, $isFinished: Boolean!, $hash: String!) {
        playedGameInstanceSecured(userId: $userId, coreObjectId: $coreObjectId, score: $score, bonus: $bonus, penalty: $penalty, position: $position, isFinished: $isFinished, hash: $hash) { totalScore }
      }`;
      return call(SET, { ...values, hash: await sign(values) });
    },
    game: async (ocId: string) =>
      (
        (
          await call(
            'query ($ids: [ID!]) { BattleInstance(ocIds: $ids) { ocId me { battle battleParams } allWithUsers { battle user { userId } } } }',
            {
              ids: [ocId],
            },
          )
        ).BattleInstance as Game[]
      )[0],
  };
}

test('in a quiz battle, a result that arrives twice counts once, and a score needs the signature of its player', async () => {
  const [alice, theo, emma] = [
    await player('adviser', ALICE),
    await player('trainer', THEO),
    await player('expert', EMMA),
  ];
  const [quiz] = (await alice.call('{ battles(limit: 1) { battleId } }')).battles as { battleId: string }[];
  const created = (await alice.call(
    'mutation ($ids: [ID!]) { BattleInstance { create(docIds: $ids, type: battleQuiz) { ocId } } }',
    {
      ids: [quiz!.battleId],
    },
  )) as {
    BattleInstance: { create: Game };
  };
  const { ocId } = created.BattleInstance.create;
  const INVITE =
    'mutation ($ocId: ID, $ids: [ID!]!) { BattleInstance(ocId: $ocId) { users(userIds: $ids, type: participant, sens: set) { ocId } } }';
  expect(await theo.game(ocId)).toBeUndefined();
  await alice.call(INVITE, { ocId, ids: [THEO] });
  await expect(theo.call(INVITE, { ocId, ids: [EMMA] })).rejects.toThrow('Only its owner');

  await alice.keep(ocId, 120, 1);
  await alice.keep(ocId, 220, 2);
  await theo.keep(ocId, 90, 1);
  await expect(theo.keep(ocId, 190, 2, 999)).rejects.toThrow('does not come from its player');
  await expect(emma.keep(ocId, 190, 2)).rejects.toThrow('You do not play');
  expect((await theo.game(ocId))!.allWithUsers).toEqual([
    { battle: 220, user: { userId: ALICE } },
    { battle: 90, user: { userId: THEO } },
  ]);

  const rank = async () => {
    const { me } = await alice.call(
      '{ me { gameStats { userGlobalRank(userTagIds: [], rankRange: 0) { gameUserGlobalRanking { totalScore user { userId } } } } } }',
    );
    return (me as { gameStats: { userGlobalRank: { gameUserGlobalRanking: { totalScore: number }[] } } }).gameStats
      .userGlobalRank.gameUserGlobalRanking[0]!.totalScore;
  };
  const before = await rank();
  for (const _time of [1, 2]) await alice.count(ocId, 1000, 10, true);
  await expect(theo.count(ocId, 5000, 10, true)).rejects.toThrow('Nobody can have this score');
  expect(await rank()).toBe(before + 1000);
});
