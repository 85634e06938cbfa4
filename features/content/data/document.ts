import { createSelector } from 'reselect';
import { EMPTY_MAP } from '@/src/core/largeMap';
import { action, createReducer } from '@/src/core/slice';
import type { ResultOf } from '@/src/services/graphql';
import {
  type DocumentStatus,
  documentsStatus,
  mergeStatus,
  extractStatus,
  statusOf,
  type StatusState,
} from './documentStatus';
import {
  type DocumentScore,
  type GameBoards,
  noBoards,
  withGlobalRanking,
  withLeaderBoard,
  withMyHistory,
  withMyRank,
  withProgress,
  withScore,
} from './gameBoards';
import type { GET_GAME_PROGRESS, GET_LEADERBOARD, GET_ME_HISTORY, GET_ME_RANK } from './gameBoards.graphql';
import * as preview from './preview';
import type { DocumentRecord, DocumentWithStatus } from './types';

/** The single source of truth for documents' likes, bookmarks and counts. Cleared on logout. */
export type DocumentState = StatusState &
  GameBoards & {
    /** Documents loaded with `getDocument` or `getDocuments`, by id. */
    documentsByIds: Readonly<Record<string, DocumentRecord>>;
  };

export const initialState: DocumentState = { ...noBoards, status: EMPTY_MAP, documentsByIds: {} };

/** Request names for the leaderboard of a lesson's game and for the user's rank. */
export const leaderBoardRequest = (lessonId: string) => `load_leaderboard_${lessonId}`;
export const rankRequest = (lessonId: string) => `load_me_rank_${lessonId}`;

/** Which view a game's ranking is loaded for: the leaderboard shown after a game, or the ranking of all players. */
export type RankingPlace = 'gameLeaderBoard' | 'gameProgressGlobalRanking';

export const actions = {
  /** Unused. */
  getDocument: action('get document', (refId: string) => ({ refId })),
  /** Unused. */
  getDocuments: action('get documents', (refIds: readonly string[]) => ({ refIds })),
  /** Toggles the like. `voteStatus` is whether the document was liked before the toggle. */
  requestVote: action('request vote', (docId: string, voteStatus: boolean) => ({ docId, voteStatus })),
  /** Toggles the bookmark. `bookmarkStatus` is whether the document was bookmarked before the toggle. */
  requestBookmark: action('request bookmark', (docId: string, bookmarkStatus: boolean) => ({ docId, bookmarkStatus })),
  requestReadPage: action('request read page', (docId: string, pageId: string, langId: number) => ({
    docId,
    pageId,
    langId,
  })),
  requestReadDocument: action('request read document', (docId: string, langId: number) => ({ docId, langId })),
  /** Opens the people picker, in which the user chooses whom to share the document with. */
  requestShareDocument: action<{ id?: string | null }>('request share document'),
  requestSendDocument: action(
    'request send document',
    (userIds: readonly string[] | undefined, refId: string, conversationsIds: readonly string[] | undefined) => ({
      userIds,
      refId,
      conversationsIds,
    }),
  ),
  /** Awards one point for a lesson page that was answered correctly. */
  requestIncScore: action('request inc score', (docId: string, pageId: string, langId?: number | null) => ({
    docId,
    pageId,
    langId,
  })),
  setQuizzAnswer: action('set quizz answer', (docId: string, answer: unknown, answerIndex: number) => ({
    docId,
    answer,
    answerIndex,
  })),
  requestAddGameScore: action(
    'request add game score',
    (langId: number | string | undefined, docId: string, pageId: string, score: number) => ({
      langId,
      docId,
      pageId,
      score,
    }),
  ),
  requestLoadMeRank: action('request load me rank', (requestName: string, docId: string, pageId: string) => ({
    requestName,
    docId,
    pageId,
  })),
  requestLoadLeaderBoard: action(
    'request load leader board',
    (requestName: string, lessonId: string, limit: number, langId: number, destination: RankingPlace) => ({
      requestName,
      lessonId,
      limit,
      langId,
      destination,
    }),
  ),
  requestLoadMeGameHistory: action(
    'request load me game history',
    (requestName: string, docId: string, limit?: number) => ({ requestName, docId, limit }),
  ),
  requestLoadGameProgress: action('request load game progress', (requestName: string, tagIds?: readonly string[]) => ({
    requestName,
    tagIds,
  })),

  setDocument: action('set document', (refId: string, document: DocumentRecord) => ({ refId, document })),
  /** Records only the document's status (likes, bookmark, counts). The document itself is stored elsewhere. */
  addDocument: action('add document', (document: DocumentWithStatus) => ({ document })),
  addDocumentList: action('add documents', (documents: readonly DocumentWithStatus[]) => ({ documents })),
  incVote: action('inc vote', (document: { docId: string; voteStatus: boolean }) => ({ document })),
  incBookmark: action('inc bookmark', (document: { docId: string; bookmarkStatus: boolean }) => ({ document })),
  updateDocumentScore: action(
    'update document score',
    (docId: string, pageId: string, params: DocumentScore = null) => ({ docId, pageId, params }),
  ),
  addGameScore: action('add game score', (docId: string, pageId: string, score: number) => ({ docId, pageId, score })),
  loadMeRankSuccess: action(
    'load me rank success',
    (meRank: ResultOf<typeof GET_ME_RANK>, docId: string, pageId: string) => ({ meRank, docId, pageId }),
  ),
  loadLeaderBoardSuccess: action('load leader board success', (ranking: ResultOf<typeof GET_LEADERBOARD>) => ({
    ranking,
  })),
  globalRankingSuccess: action('global ranking success', (ranking: ResultOf<typeof GET_LEADERBOARD>) => ({ ranking })),
  loadMeGameHistorySuccess: action(
    'load me game history success',
    (history: ResultOf<typeof GET_ME_HISTORY>, docId: string) => ({ history, docId }),
  ),
  loadGameProgressSuccess: action('load game progress success', (gameProgress: ResultOf<typeof GET_GAME_PROGRESS>) => ({
    gameProgress,
  })),
  requestClearBoards: action('request clear boards'),
};

/** Idempotent: the count changes only if the user's like changes. */
function vote(state: DocumentState, docId: string, isLiked: boolean): DocumentState {
  const { vote: count = 0, meLike = false } = statusOf(state, docId);
  if (meLike === isLiked) return mergeStatus(state, [[docId, { meLike: isLiked }]]);
  return mergeStatus(state, [[docId, { meLike: isLiked, vote: Math.max(0, count + (isLiked ? 1 : -1)) }]]);
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.setDocument, (state, { refId, document }) => ({
    ...state,
    documentsByIds: { ...state.documentsByIds, [refId]: document },
  }));

  on(actions.addDocument, (state, { document }) => mergeStatus(state, [extractStatus(document)]));
  on(actions.addDocumentList, (state, { documents }) => mergeStatus(state, documents.map(extractStatus)));
  on(preview.actions.setDocumentsSuccess, (state, { documents }) => mergeStatus(state, documents.map(extractStatus)));
  on(actions.incVote, (state, { document: { docId, voteStatus } }) => vote(state, docId, !voteStatus));
  on(actions.incBookmark, (state, { document: { docId, bookmarkStatus } }) =>
    mergeStatus(state, [[docId, { bookmark: !bookmarkStatus }]]),
  );

  on(actions.updateDocumentScore, (state, { docId, pageId, params }) => withScore(state, docId, pageId, params));
  on(actions.addGameScore, (state, { docId, pageId, score }) => withScore(state, docId, pageId, score));
  on(actions.loadMeRankSuccess, (state, { meRank, docId, pageId }) => withMyRank(state, meRank, docId, pageId));
  on(actions.loadLeaderBoardSuccess, (state, { ranking }) => withLeaderBoard(state, ranking));
  on(actions.globalRankingSuccess, (state, { ranking }) => withGlobalRanking(state, ranking));
  on(actions.loadMeGameHistorySuccess, (state, { history, docId }) => withMyHistory(state, history, docId));
  on(actions.loadGameProgressSuccess, (state, { gameProgress }) => withProgress(state, gameProgress));
  on(actions.requestClearBoards, (state) => ({ ...state, leaderBoard: noBoards.leaderBoard }));
});

type Root = { document: DocumentState };

const likes = new WeakMap<DocumentStatus, { meLike: boolean; vote: number }>();
/** The user's like and the like count. Memoized, so that the selector returns a stable reference. */
function bothLike(status: DocumentStatus) {
  const both = likes.get(status) ?? { meLike: status.meLike ?? false, vote: status.vote || (status.meLike ? 1 : 0) };
  likes.set(status, both);
  return both;
}

type StatusKey = 'bothLike' | 'comment' | 'bookmark' | 'langId' | 'share' | 'vote' | 'meLike';
type StatusValue<Key> = Key extends 'bothLike'
  ? { meLike: boolean; vote: number }
  : Key extends 'comment'
    ? number | undefined
    : Key extends 'bookmark' | 'meLike'
      ? boolean
      : Key extends 'share'
        ? false
        : number | false;

/** Returns the value of `key`, e.g. the number of likes. If unknown: undefined for `comment`, false for other keys. */
function documentStatus<Key extends StatusKey>(state: Root, key: Key, docId: string): StatusValue<Key> {
  const status = statusOf(state.document, docId);
  if (key === 'bothLike') return bothLike(status) as StatusValue<Key>;
  if (key === 'comment') return status.comment as StatusValue<Key>;
  return (status[key as keyof DocumentStatus] ?? false) as StatusValue<Key>;
}

export const selectors = {
  documentById: (state: Root, refId: string): DocumentRecord | undefined => state.document.documentsByIds[refId],
  documentsStatus,
  documentStatus,
  meLike: (state: Root, docId: string) => statusOf(state.document, docId).meLike === true,
  vote: (state: Root, docId: string) => statusOf(state.document, docId).vote ?? 0,
  bookmark: (state: Root, docId: string) => statusOf(state.document, docId).bookmark === true,
  langId: (state: Root, docId: string) => statusOf(state.document, docId).langId ?? 0,
  comment: (state: Root, docId: string) => statusOf(state.document, docId).comment ?? 0,
  documentsScore: (state: Root) => state.document.documentsScore,
  pageScore: (state: Root, docId = '', pageId = '') => state.document.documentsScore[docId]?.[pageId],
  meRankingDegrees: (state: Root) => state.document.meRanking.degreeIds,
  meRankingDegreeByDegreeId: (state: Root, degreeId: string) => state.document.meRanking.degreeById[degreeId],
  meRankingLessonByDegree: (state: Root, degreeId: string) => state.document.meRanking.lessonIdsByDegree[degreeId],
  meRankByLesson: (state: Root, lessonId: string) => state.document.meRanking.rank[lessonId],
  meHistoryByLessonId: (state: Root, lessonId: string) => state.document.meHistory[lessonId],
  globalRankingIdsByLessonId: (state: Root, lessonId: string) => state.document.globalRanking.userIdsByLesson[lessonId],
  globalRankItemByRankingId: (state: Root, userId: string) => state.document.globalRanking.rankings[userId],
  leaderBoard: (state: Root, lessonId: string) => state.document.leaderBoard.entriesByLesson[lessonId],
  meRank: (state: Root, lessonId: string) => state.document.leaderBoard.meByLesson[lessonId],
  meCurrentRank: (state: Root) => state.document.currentRank,
};

const NO_SCORES: readonly DocumentScore[] = [];

/** Creates a memoized selector for the scores of a document's pages. Create one per caller. */
export const createSelectorDocumentScore = () =>
  createSelector(
    [(state: Root, docId: string) => state.document.documentsScore[docId]],
    (scores): readonly DocumentScore[] => (scores ? Object.values(scores) : NO_SCORES),
  );
