/** Hooks for read marks, scores and game leaderboards. None of them loads data on mount. */
import { useCallback } from 'react';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, leaderBoardRequest, type RankingPlace, rankRequest, selectors } from './document';
import type { DocumentScore } from './gameBoards';

const GAME_PROGRESS = 'request_game_progress';
const historyRequest = (lessonId: string) => `load_me_game_history_${lessonId}`;

/** Actions that mark a document as read and record its quiz answer and page scores. */
export function useDocumentActions(docId: string, langId?: number) {
  const dispatch = useAppDispatch();
  const known = useSelect(selectors.langId, docId);
  return {
    langId: known,
    readDocument: () => dispatch(actions.requestReadDocument(docId, langId || known)),
    setQuizzAnswer: (answer: unknown, answerIndex: number) =>
      dispatch(actions.setQuizzAnswer(docId, answer, answerIndex)),
    updateDocumentScore: (pageId: string, params?: DocumentScore) =>
      dispatch(actions.updateDocumentScore(docId, pageId, params)),
  };
}

export const useGameDegreeProgress = (degreeId = '') => ({
  degreeIds: useSelect(selectors.meRankingDegrees),
  lessonIds: useSelect(selectors.meRankingLessonByDegree, degreeId),
  degree: useSelect(selectors.meRankingDegreeByDegreeId, degreeId),
});

export function useGameLessonProgress(lessonId = '') {
  const dispatch = useAppDispatch();
  return {
    meRank: useSelect(selectors.meRankByLesson, lessonId),
    loadGameProgressStatus: useSelect(app.selectors.request, GAME_PROGRESS),
    loadMeRankStatus: useSelect(app.selectors.request, rankRequest(lessonId)),
    meHistoryItems: useSelect(selectors.meHistoryByLessonId, lessonId),
    loadMeGameHistoryStatus: useSelect(app.selectors.request, historyRequest(lessonId)),
    globalRankingIds: useSelect(selectors.globalRankingIdsByLessonId, lessonId),
    requestLoadGameProgress: useCallback(
      (tagIds?: readonly string[]) => dispatch(actions.requestLoadGameProgress(GAME_PROGRESS, tagIds)),
      [dispatch],
    ),
    requestLoadMeGameHistory: useCallback(
      (docId: string, limit?: number) =>
        dispatch(actions.requestLoadMeGameHistory(historyRequest(lessonId), docId, limit)),
      [dispatch, lessonId],
    ),
  };
}

export function useLeaderBoard(lessonId: string) {
  const dispatch = useAppDispatch();
  return {
    leaderBoard: useSelect(selectors.leaderBoard, lessonId),
    meRankLeaderBoard: useSelect(selectors.meRank, lessonId),
    meCurrentRank: useSelect(selectors.meCurrentRank),
    loadLeaderBoardStatus: useSelect(app.selectors.request, leaderBoardRequest(lessonId)),
    requestLoadLeaderBoard: useCallback(
      (id: string, limit: number | undefined, langId: number, destination: RankingPlace) =>
        dispatch(actions.requestLoadLeaderBoard(leaderBoardRequest(id), id, limit || 10, langId, destination)),
      [dispatch],
    ),
    requestLoadMeRank: useCallback(
      (pageId: string) => dispatch(actions.requestLoadMeRank(rankRequest(lessonId), lessonId, pageId)),
      [dispatch, lessonId],
    ),
    requestClearBoards: useCallback(() => dispatch(actions.requestClearBoards()), [dispatch]),
  };
}

export function useGameScore() {
  const dispatch = useAppDispatch();
  return {
    requestAddGameScore: useCallback(
      (...score: Parameters<typeof actions.requestAddGameScore>) => dispatch(actions.requestAddGameScore(...score)),
      [dispatch],
    ),
  };
}

export const useGameRanking = (userId: string) => ({
  globalRankItem: useSelect(selectors.globalRankItemByRankingId, userId),
});
