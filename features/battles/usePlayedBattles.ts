import { useEffect } from 'react';
import { objectCoreRequest } from '@/features/content/data/objectCore2';
import { useLoadingStatus, useObjectCoreFilter } from '@/features/content/data/objectCore2Hooks';
import * as app from '@/src/state/app';
import { useSelect } from '@/src/state/storeHooks';
import { NEWEST_FIRST, PLAYED } from './data/playedBattles';

/**
 * A paginated list of the user's finished games. Reloads whenever `isVisited` becomes true (the screen gains focus).
 */
export function usePlayedBattles(filterName: string, limit: number, isVisited = true) {
  const { ids, createFilter, loadMore } = useObjectCoreFilter(PLAYED, filterName);
  useEffect(() => {
    if (!isVisited) return;
    createFilter(NEWEST_FIRST, limit);
    loadMore();
  }, [createFilter, loadMore, limit, isVisited]);
  const { isFullLoaded, notFound } = useLoadingStatus(filterName);
  return {
    ids,
    state: useSelect(app.selectors.listState, objectCoreRequest(filterName), isFullLoaded || notFound),
    loadMore,
  };
}
