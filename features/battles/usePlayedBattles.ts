import { useEffect } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import { actions, objectCoreRequest, selectors } from '@/features/content/data/objectCore2';
import * as app from '@/src/state/app';
import { NEWEST_FIRST, PLAYED } from './data/playedBattles';

/** One list of the user's own games, begun anew with each visit. */
export function usePlayedBattles(filterName: string, limit: number, isVisited = true) {
  const send = useSend();
  useEffect(() => {
    if (!isVisited) return;
    send(actions.createFilter(PLAYED, filterName, NEWEST_FIRST, limit));
    send(actions.loadMore(PLAYED, filterName));
  }, [send, filterName, limit, isVisited]);
  const { isFullLoaded, notFound } = useSelect(selectors.loadingStatus, filterName);
  return {
    ids: useSelect(selectors.ids, filterName),
    state: useSelect(app.selectors.listState, objectCoreRequest(filterName), isFullLoaded || notFound),
    loadMore: () => send(actions.loadMore(PLAYED, filterName)),
  };
}
