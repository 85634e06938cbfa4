/** Types and parsing for games. Each quiz challenge is a game. A poll has a single game, which holds all votes. */
import { parseJson } from '@/src/core/parseJson';
import type { ResultOf } from '@/src/services/graphql';
import type { GET_OC_BATTLE } from './battles.graphql';
import { type PlayerScore, readScore } from './playerScore';

type Wire = ResultOf<typeof GET_OC_BATTLE>['OCBattle'][number];

export type BattleInstance = Pick<Wire, 'ocId' | 'type' | 'users' | 'owner' | 'creationDate'> & {
  /** The id of the quiz or poll being played. */
  docId: string;
  /** The id of the conversation that the game was posted in, or an empty string if there is none. */
  conversationId: string;
  /** Automatic comments: "start" is posted when the first player finishes, "end" when the last player finishes. */
  comments: { conversationId: string; messages: readonly BattleComment[] };
};
export type BattleComment = { text: string; read: boolean; messageId: string; backEndId: string | null };

/** Scores by user id. */
export type Scores = Readonly<Record<string, PlayerScore>>;
export type LoadedGame = { game: BattleInstance; scores: Scores };

function textOf(data: string): string {
  const text = parseJson<{ text?: unknown } | null>(data, null)?.text;
  return typeof text === 'string' ? text : '';
}

export function toGame(
  { ocId, type, users, owner, creationDate, description, documents, comments, me, players }: Wire,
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
      creationDate,
      docId: documents[0]?.docId ?? '',
      conversationId: description ?? '',
      comments: { conversationId: comments?.conversationId ?? '', messages },
    },
    scores: myId && me ? { ...scores, [myId]: readScore(me) } : scores,
  };
}

/** The ids of the players who have answered every question. */
export const finishersIn = (scores: Scores, questions: number): readonly string[] =>
  Object.keys(scores).filter((userId) => scores[userId]!.position === questions);

/** The latest automatic comment. The first player to finish triggers "start", the last player triggers "end". */
export function latestStatusComment({ comments: { messages } }: Pick<BattleInstance, 'comments'>) {
  const find = (kind: 'start' | 'end') => messages.find(({ text }) => text.includes(kind));
  const end = find('end');
  return { isOver: end !== undefined, comment: end ?? find('start') };
}
