/** The boards of the lessons' games: part of the `document` slice. */
import type { ResultOf } from '@/src/services/graphql';
import { collectionToDict } from '@/src/core/objects';
import type { GET_GAME_PROGRESS, GET_LEADERBOARD, GET_ME_HISTORY, GET_ME_RANK } from './gameBoards.graphql';

export type LeaderboardEntry = { name: string; picture: string; points: number; rank: number };
/** My rank and best score, 0 before the first game, and the score of the page that the rank was asked for. */
export type GameRank = { rank: number; highestScore: number; score?: number };
/** A player of the global ranking, as the back end gives them. */
export type GameRankingRow = ResultOf<typeof GET_LEADERBOARD>['rankings'][number];
export type GameHistoryEntry = ResultOf<typeof GET_ME_HISTORY>['me']['gameHistory'][number];
/** A game that I have played, with my best score and its place. */
export type PlayedGame = { title: string; rank: number; score: number; date: string };

/** What a quiz page writes, or the bare score of a game page. */
export type DocumentScore = number | { score: number; questions: number } | null;

type ById<T> = Readonly<Record<string, T>>;

/** Kept until logout, like everything here. */
export type GameBoards = {
  /** By document, then by page. */
  documentsScore: ById<ById<DocumentScore>>;
  /** My games by degree, the best first. */
  meRanking: {
    degreeIds: readonly string[];
    degreeById: ById<{ title: string }>;
    lessonIdsByDegree: ById<readonly string[]>;
    rank: ById<PlayedGame>;
  };
  /** My games of one lesson, newest first. */
  meHistory: ById<readonly GameHistoryEntry[]>;
  /** The players of a lesson's game by their ids; `rankings` holds those of the lesson loaded last. */
  globalRanking: { userIdsByLesson: ById<readonly string[]>; rankings: ById<GameRankingRow> };
  leaderBoard: { entriesByLesson: ById<readonly LeaderboardEntry[]>; meByLesson: ById<GameRank> };
  /** The rank loaded last, whatever its lesson; empty before the first. */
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
