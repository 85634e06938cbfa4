/** Hooks for read marks, scores and game leaderboards. None of them loads data on mount. */
import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import * as app from '@/src/state/app';
import { actions, leaderBoardRequest, type RankingPlace, rankRequest, selectors } from './document';
import type { DocumentScore } from './gameBoards';

type Root = Parameters<typeof selectors.vote>[0] & Parameters<typeof app.selectors.request>[0];

const useBoards = <Args extends unknown[], R>(select: (state: Root, ...args: Args) => R, ...args: Args): R =>
  useSelector((state: Root) => select(state, ...args));

const GAME_PROGRESS = 'request_game_progress';
const historyRequest = (lessonId: string) => `load_me_game_history_${lessonId}`;

/** Actions that mark a document as read and record its quiz answer and page scores. */
export function useDocumentActions(docId: string, langId?: number) {
  const dispatch = useDispatch();
  const known = useBoards(selectors.langId, docId);
  return {
    langId: known,
    readDocument: () => void dispatch(actions.requestReadDocument(docId, langId || known)),
    setQuizzAnswer: (answer: unknown, answerIndex: number) =>
      void dispatch(actions.setQuizzAnswer(docId, answer, answerIndex)),
    updateDocumentScore: (pageId: string, params?: DocumentScore) =>
      void dispatch(actions.updateDocumentScore(docId, pageId, params)),
  };
}

export const useGameDegreeProgress = (degreeId = '') => ({
  degreeIds: useBoards(selectors.meRankingDegrees),
  lessonIds: useBoards(selectors.meRankingLessonByDegree, degreeId),
  degree: useBoards(selectors.meRankingDegreeByDegreeId, degreeId),
});

export function useGameLessonProgress(lessonId = '') {
  const dispatch = useDispatch();
  return {
    meRank: useBoards(selectors.meRankByLesson, lessonId),
    loadGameProgressStatus: useBoards(app.selectors.request, GAME_PROGRESS),
    loadMeRankStatus: useBoards(app.selectors.request, rankRequest(lessonId)),
    meHistoryItems: useBoards(selectors.meHistoryByLessonId, lessonId),
    loadMeGameHistoryStatus: useBoards(app.selectors.request, historyRequest(lessonId)),
    globalRankingIds: useBoards(selectors.globalRankingIdsByLessonId, lessonId),
    requestLoadGameProgress: useCallback(
      (tagIds?: readonly string[]) => void dispatch(actions.requestLoadGameProgress(GAME_PROGRESS, tagIds)),
      [dispatch],
    ),
    requestLoadMeGameHistory: useCallback(
      (docId: string, limit?: number) =>
        void dispatch(actions.requestLoadMeGameHistory(historyRequest(lessonId), docId, limit)),
      [dispatch, lessonId],
    ),
  };
}

export function useLeaderBoard(lessonId: string) {
  const dispatch = useDispatch();
  return {
    leaderBoard: useBoards(selectors.leaderBoard, lessonId),
    meRankLeaderBoard: useBoards(selectors.meRank, lessonId),
    meCurrentRank: useBoards(selectors.meCurrentRank),
    loadLeaderBoardStatus: useBoards(app.selectors.request, leaderBoardRequest(lessonId)),
    requestLoadLeaderBoard: useCallback(
      (id: string, limit: number | undefined, langId: number, destination: RankingPlace) =>
        void dispatch(actions.requestLoadLeaderBoard(leaderBoardRequest(id), id, limit || 10, langId, destination)),
      [dispatch],
    ),
    requestLoadMeRank: useCallback(
      (pageId: string) => void dispatch(actions.requestLoadMeRank(rankRequest(lessonId), lessonId, pageId)),
      [dispatch, lessonId],
    ),
    requestClearBoards: useCallback(() => void dispatch(actions.requestClearBoards()), [dispatch]),
  };
}

export function useGameScore() {
  const dispatch = useDispatch();
  return {
    requestAddGameScore: useCallback(
      (...score: Parameters<typeof actions.requestAddGameScore>) =>
        void dispatch(actions.requestAddGameScore(...score)),
      [dispatch],
    ),
  };
}

export const useGameRanking = (userId: string) => ({
  globalRankItem: useBoards(selectors.globalRankItemByRankingId, userId),
});
