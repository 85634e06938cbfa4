import { useCallback, useEffect } from 'react';
import { foldText } from '@/src/core/foldText';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { type BattleDocument, type BattleType, toBattleType } from './battleDocument';
import { actions, battleRequest, gameRequest, HISTORY_PREVIEW, listRequest, selectors } from './battles';

/** The loading state to show. For a cached quiz or game, always "complete", so that a failed reload hides nothing. */
const stateOf = (isCached: boolean, { fail }: app.RequestStatus) =>
  isCached ? 'complete' : fail ? 'failed' : 'loading';

/** Selects a quiz or poll, and loads it if it is not cached. With `isPlayed`, always loads the latest questions. */
export function useBattle(docId: string, type: BattleType, isPlayed = false) {
  const dispatch = useAppDispatch();
  const battle = useSelect(selectors.battleById, docId);
  const request = useSelect(app.selectors.request, battleRequest(docId));
  const isGone = useSelect(app.selectors.isGone, battleRequest(docId));
  const reload = useCallback(() => dispatch(actions.requestBattle(docId, type)), [dispatch, docId, type]);
  const isWanted = docId !== '' && (isPlayed || !battle);
  useEffect(() => {
    if (isWanted) reload();
  }, [isWanted, reload]);
  const isCached = Boolean(battle);
  return {
    battle,
    state: stateOf(isCached, request),
    isGone: isGone && !isCached,
    isUpToDate: request.done,
    reload,
  } as const;
}

/** Selects a game and reloads it on mount, because other players' scores change. */
export function useOCBattle(ocId: string) {
  const dispatch = useAppDispatch();
  const game = useSelect(selectors.OCBattleById, ocId);
  const request = useSelect(app.selectors.request, gameRequest(ocId));
  const isGone = useSelect(app.selectors.isGone, gameRequest(ocId));
  const reload = useCallback(() => dispatch(actions.requestGetOCBattle(ocId)), [dispatch, ocId]);
  useEffect(() => {
    if (ocId) reload();
  }, [ocId, reload]);
  return {
    game,
    scores: useSelect(selectors.OCBattleScoreById, ocId),
    state: stateOf(Boolean(game), request),
    isGone: isGone && !game,
    isUpToDate: request.done,
    reload,
  } as const;
}

/** The user's game statistics: the rankings as last loaded, and the finished games, which no screen shows. */
export function useBattles() {
  const dispatch = useAppDispatch();
  const instanceHistory = useSelect(selectors.instanceHistory);
  return {
    gameUserGlobalRanking: useSelect(selectors.gameUserGlobalRanking),
    gameUserGlobalRankingPreview: useSelect(selectors.gameUserGlobalRankingPreview),
    instanceHistory,
    instanceHistoryPreview: useSelect(selectors.instanceHistoryPreview),
    instanceHistoryIds: instanceHistory.flatMap(({ instance }) => instance.ocId ?? []),
    loadHistory: (limit = HISTORY_PREVIEW) => dispatch(actions.loadHistory(limit)),
  };
}

const NONE: readonly string[] = [];

/** Searches quizzes or polls. Shows matches from the cache until the server responds, or if the device is offline. */
export function useBattleList(type: BattleType, search: string) {
  const dispatch = useAppDispatch();
  const list = useSelect(selectors.list, type);
  const known = useSelect(selectors.battlesById);
  const state = useSelect(app.selectors.listState, listRequest(type), list.isComplete);
  useEffect(() => dispatch(actions.requestGetBattles(type, search)), [dispatch, type, search]);

  const isAnswered = list.search === search;
  const matchesSearch = ({ type: kind, title, summary }: BattleDocument) =>
    toBattleType(kind) === type && foldText(`${title}\n${summary}`).includes(foldText(search));
  const cachedMatches = isAnswered
    ? NONE
    : Object.values(known)
        .filter(matchesSearch)
        .map(({ docId }) => docId);
  return {
    ids: isAnswered ? list.ids : cachedMatches,
    state: isAnswered || state === 'failed' ? state : 'loading',
    loadMore: () => dispatch(actions.requestGetBattles(type, isAnswered ? undefined : search)),
  } as const;
}
