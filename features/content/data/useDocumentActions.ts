/** Hooks for read marks, scores and game leaderboards. None of them loads data on mount. */
import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import * as app from '@/src/state/app';
import { actions, leaderBoardRequest, type RankingPlace, rankRequest, selectors } from './document';
import type { DocumentScore } from './gameBoards';

type Root = Parameters<typeof selectors.vote>[0] & Parameters<typeof app.selectors.request>[0];

const useSelectorWithArgs = <Args extends unknown[], R>(select: (state: Root, ...args: Args) => R, ...args: Args): R =>
  useSelector((state: Root) => select(state, ...args));

const GAME_PROGRESS = 'request_game_progress';
const historyRequest = (lessonId: string) => `load_me_game_history_${lessonId}`;

/** Actions that mark a document as read and record its quiz answer and page scores. */
export function useDocumentActions(docId: string, langId?: number) {
  const dispatch = useDispatch();
  const known = useSelectorWithArgs(selectors.langId, docId);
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
  degreeIds: useSelectorWithArgs(selectors.meRankingDegrees),
  lessonIds: useSelectorWithArgs(selectors.meRankingLessonByDegree, degreeId),
  degree: useSelectorWithArgs(selectors.meRankingDegreeByDegreeId, degreeId),
});

export function useGameLessonProgress(lessonId = '') {
  const dispatch = useDispatch();
  return {
    meRank: useSelectorWithArgs(selectors.meRankByLesson, lessonId),
    loadGameProgressStatus: useSelectorWithArgs(app.selectors.request, GAME_PROGRESS),
    loadMeRankStatus: useSelectorWithArgs(app.selectors.request, rankRequest(lessonId)),
    meHistoryItems: useSelectorWithArgs(selectors.meHistoryByLessonId, lessonId),
    loadMeGameHistoryStatus: useSelectorWithArgs(app.selectors.request, historyRequest(lessonId)),
    globalRankingIds: useSelectorWithArgs(selectors.globalRankingIdsByLessonId, lessonId),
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
    leaderBoard: useSelectorWithArgs(selectors.leaderBoard, lessonId),
    meRankLeaderBoard: useSelectorWithArgs(selectors.meRank, lessonId),
    meCurrentRank: useSelectorWithArgs(selectors.meCurrentRank),
    loadLeaderBoardStatus: useSelectorWithArgs(app.selectors.request, leaderBoardRequest(lessonId)),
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
  globalRankItem: useSelectorWithArgs(selectors.globalRankItemByRankingId, userId),
});
