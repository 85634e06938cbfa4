/** Scores and leaderboards of lesson games: part of the `document` slice. */
import type { ResultOf } from '@/src/services/graphql';
import { collectionToDict } from '@/src/core/objects';
import type { GET_GAME_PROGRESS, GET_LEADERBOARD, GET_ME_HISTORY, GET_ME_RANK } from './gameBoards.graphql';

export type LeaderboardEntry = { name: string; picture: string; points: number; rank: number };
/** The user's rank and best score in a game, both 0 before the first round. `score` is the latest score. */
export type GameRank = { rank: number; highestScore: number; score?: number };
/** A row of the global ranking, as the back end returns it. */
export type GameRankingRow = ResultOf<typeof GET_LEADERBOARD>['rankings'][number];
export type GameHistoryEntry = ResultOf<typeof GET_ME_HISTORY>['me']['gameHistory'][number];
/** A game that the user has played, with their best score and its rank. */
export type PlayedGame = { title: string; rank: number; score: number; date: string };

/** The score on one lesson page: correct answers out of `questions` for a quiz, a plain number for a game. */
export type DocumentScore = number | { score: number; questions: number } | null;

type ById<T> = Readonly<Record<string, T>>;

/** The scores and rankings of lesson games. Cleared on logout, like the rest of the `document` slice. */
export type GameBoards = {
  /** Scores by document id, then by page id. */
  documentsScore: ById<ById<DocumentScore>>;
  /** The games that the user has played in each course (`degree`), best rank first. */
  meRanking: {
    degreeIds: readonly string[];
    degreeById: ById<{ title: string }>;
    lessonIdsByDegree: ById<readonly string[]>;
    rank: ById<PlayedGame>;
  };
  /** The user's game history by lesson id, newest first. */
  meHistory: ById<readonly GameHistoryEntry[]>;
  /** `userIdsByLesson` has the players of each loaded ranking. `rankings` has the rows of the last loaded one only. */
  globalRanking: { userIdsByLesson: ById<readonly string[]>; rankings: ById<GameRankingRow> };
  leaderBoard: { entriesByLesson: ById<readonly LeaderboardEntry[]>; meByLesson: ById<GameRank> };
  /** The user's rank from the most recent rank request, whichever game it was for. Empty until a rank is loaded. */
  currentRank: Partial<GameRank>;
};

export const noBoards: GameBoards = {
  documentsScore: {},
  meRanking: { degreeIds: [], degreeById: {}, lessonIdsByDegree: {}, rank: {} },
  meHistory: {},
  globalRanking: { userIdsByLesson: {}, rankings: {} },
  leaderBoard: { entriesByLesson: {}, meByLesson: {} },
  currentRank: {},
};

export function withScore<S extends GameBoards>(state: S, docId: string, pageId: string, score: DocumentScore): S {
  return {
    ...state,
    documentsScore: { ...state.documentsScore, [docId]: { ...state.documentsScore[docId], [pageId]: score } },
  };
}

export function withMyRank<S extends GameBoards>(
  state: S,
  { me }: ResultOf<typeof GET_ME_RANK>,
  docId: string,
  pageId: string,
): S {
  const score = state.documentsScore[docId]?.[pageId];
  const rank: GameRank = {
    rank: me.rank?.rank ?? 0,
    highestScore: me.rank?.score ?? 0,
    ...(typeof score === 'number' && score !== 0 && { score }),
  };
  const { leaderBoard } = state;
  return {
    ...state,
    currentRank: rank,
    leaderBoard: { ...leaderBoard, meByLesson: { ...leaderBoard.meByLesson, [docId]: rank } },
  };
}

type Rankings = ResultOf<typeof GET_LEADERBOARD>;

export function withLeaderBoard<S extends GameBoards>(state: S, { rankings }: Rankings): S {
  if (!rankings[0]) return state;
  const entries = rankings.map(({ name, pic, score, rank }): LeaderboardEntry => ({
    name,
    picture: pic,
    points: score,
    rank,
  }));
  const { leaderBoard } = state;
  return {
    ...state,
    leaderBoard: {
      ...leaderBoard,
      entriesByLesson: { ...leaderBoard.entriesByLesson, [rankings[0].documentId]: entries },
    },
  };
}

export function withGlobalRanking<S extends GameBoards>(state: S, { rankings }: Rankings): S {
  if (!rankings[0]) return state;
  const userIdsByLesson = {
    ...state.globalRanking.userIdsByLesson,
    [rankings[0].documentId]: rankings.map(({ userId }) => userId),
  };
  return { ...state, globalRanking: { userIdsByLesson, rankings: collectionToDict(rankings, 'userId') } };
}

export const withMyHistory = <S extends GameBoards>(
  state: S,
  { me }: ResultOf<typeof GET_ME_HISTORY>,
  docId: string,
): S => ({
  ...state,
  meHistory: { ...state.meHistory, [docId]: me.gameHistory },
});

export function withProgress<S extends GameBoards>(state: S, { me }: ResultOf<typeof GET_GAME_PROGRESS>): S {
  const { degrees } = me.gameProgress;
  const games = degrees.flatMap(({ lessons }) => lessons.map(({ id, ...game }) => [id, game] as const));
  const inOrder = ({ lessons }: (typeof degrees)[number]) =>
    [...lessons].sort((one, other) => one.rank - other.rank || Date.parse(other.date) - Date.parse(one.date));
  const meRanking = {
    degreeIds: degrees.map(({ id }) => id),
    degreeById: Object.fromEntries(degrees.map(({ id, title }) => [id, { title }])),
    lessonIdsByDegree: Object.fromEntries(degrees.map((degree) => [degree.id, inOrder(degree).map(({ id }) => id)])),
    rank: Object.fromEntries(games),
  };
  return { ...state, meRanking };
}
