/** One game, from the challenge to the last answer. */
import { parseJson } from '@/src/core/parseJson';
import type { ResultOf } from '@/src/services/graphql';
import type { GET_OC_BATTLE } from './battles.graphql';
import { type PlayerScore, readScore } from './playerScore';

type Wire = ResultOf<typeof GET_OC_BATTLE>['OCBattle'][number];

export type BattleInstance = Pick<Wire, 'ocId' | 'type' | 'users' | 'owner'> & {
  /** The quiz or the poll that is played. */
  docId: string;
  /** The conversation that the game belongs to; empty without one. */
  conversationId: string;
  /** In them stands when the first player and when the last one has finished. */
  comments: { conversationId: string; messages: readonly BattleComment[] };
};
export type BattleComment = { text: string; read: boolean; messageId: string; backEndId: string | null };

/** By player. */
export type Scores = Readonly<Record<string, PlayerScore>>;
export type LoadedGame = { game: BattleInstance; scores: Scores };

function textOf(data: string): string {
  const text = parseJson<{ text?: unknown } | null>(data, null)?.text;
  return typeof text === 'string' ? text : '';
}

export function toGame(
  { ocId, type, users, owner, description, documents, comments, me, players }: Wire,
  myId: string | null,
): LoadedGame {
  const messages = (comments?.messages ?? []).map(({ data, read, messageId, backEndId }) => ({
    text: textOf(data),
    read: Boolean(read),
    messageId,
    backEndId: backEndId ?? null,
  }));
  const scores = Object.fromEntries(
    players.flatMap(({ user, ...score }) => (user && user.userId !== '0' ? [[user.userId, readScore(score)]] : [])),
  );
  return {
    game: {
      ocId,
      type,
      users,
      owner,
      docId: documents[0]?.docId ?? '',
      conversationId: description ?? '',
      comments: { conversationId: comments?.conversationId ?? '', messages },
    },
    scores: myId && me ? { ...scores, [myId]: readScore(me) } : scores,
  };
}

/** Who has answered every question. */
export const finishersIn = (scores: Scores, questions: number): readonly string[] =>
  Object.keys(scores).filter((userId) => scores[userId]!.position === questions);

/** What is to be told of a game: that it is over, else that it has begun. */
export function newsIn({ comments: { messages } }: Pick<BattleInstance, 'comments'>) {
  const find = (kind: 'start' | 'end') => messages.find(({ text }) => text.includes(kind));
  const end = find('end');
  return { isOver: end !== undefined, comment: end ?? find('start') };
}
