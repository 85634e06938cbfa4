import { LegendList, type LegendListRef, type OnViewableItemsChanged } from '@legendapp/list/react-native';
import { useScrollToTop } from '@react-navigation/native';
import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import { ListEnd, ListInPlaceOfRows } from '@/common/components/lists/PagedList';
import { RefreshControl } from '@/common/components/lists/RefreshControl';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { actions, selectors } from './data/homeFlow';
import { CARD_HEIGHT, useCardPlaces } from './CardPlace';
import { CardShapes } from './CardShapes';
import { flowStyles } from './FlowScreen.styles';
import { keepSeen } from './keepSeen';
import { createView, ViewContext } from './lookedAt';

/** A card plays its film and counts as looked at once half of it is to be seen. */
const VISIBILITY = { itemVisiblePercentThreshold: 50 };
/** Points: how far ahead cards stand. */
const AHEAD = 1500;
/** Points from the top: whoever is further down reads. */
const READING = 80;

const keyOf = (docId: string) => docId;

/** The cards. What somebody reads stays where it is, whatever comes above it, goes, or loads its picture. */
export function FeedList() {
  const dispatch = useAppDispatch();
  const list = useRef<LegendListRef>(null);
  const state = useSelect(selectors.listState);
  const isRefreshing = useSelect(selectors.isRefreshing);
  const { ids, view, see } = useSteadyIds();
  const places = useCardPlaces(list);
  // What comes above a reader moves nothing; whoever stands at the top sees it come.
  const [steady] = useState(() => ({
    data: true,
    size: true,
    shouldRestorePosition: () => (list.current?.getState().scroll ?? 0) > 0,
  }));
  const loadMore = () => dispatch(actions.requestLoadFlow());
  useScrollToTop(useRef({ scrollToTop: () => void goToTop(list.current) }));
  useAutoRetry(state === 'failed', loadMore);
  const reachEnd = useNextPage(state === 'waiting', loadMore);

  const refresh = useRefresh(list, ids, isRefreshing);

  const sheet = flowStyles.style;
  if (ids.length === 0)
    return (
      <ListInPlaceOfRows
        state={state}
        onLoadMore={loadMore}
        shapes={<CardShapes />}
        empty={{ icon: 'home', text: 'flow_empty' }}
      />
    );
  return (
    <ViewContext value={view}>
      <LegendList
        ref={list}
        data={ids}
        keyExtractor={keyOf}
        {...places}
        estimatedItemSize={CARD_HEIGHT}
        drawDistance={AHEAD}
        maintainVisibleContentPosition={steady}
        viewabilityConfig={VISIBILITY}
        onViewableItemsChanged={see}
        onEndReached={reachEnd}
        onEndReachedThreshold={2}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        ListFooterComponent={<ListEnd state={isRefreshing ? 'complete' : state} onLoadMore={loadMore} />}
        style={sheet.list}
        contentContainerStyle={sheet.content}
      />
    </ViewContext>
  );
}

/** From afar only the last stretch is gone: on the whole way no card would have the time to show. */
async function goToTop(list: LegendListRef | null) {
  if (!list) return;
  if (list.getState().scroll > 2 * AHEAD) await list.scrollToOffset({ offset: AHEAD, animated: false });
  await list.scrollToOffset({ offset: 0, animated: true });
}

/** Whoever pulls wants to see what is new, not to stay above it; whoever has gone on to read before it comes stays there. */
function useRefresh(list: RefObject<LegendListRef | null>, ids: readonly string[], isRefreshing: boolean) {
  const dispatch = useAppDispatch();
  const topBefore = useRef<string>(undefined);
  const showNew = useEffectEvent(() => {
    const state = list.current?.getState();
    const top = state?.positionAtIndex(Math.max(0, ids.indexOf(topBefore.current ?? '')));
    if (state && state.scroll - top! < READING) void list.current?.scrollToOffset({ offset: 0, animated: true });
  });
  const wasRefreshing = useRef(false);
  useEffect(() => {
    if (wasRefreshing.current && !isRefreshing) showNew();
    wasRefreshing.current = isRefreshing;
  }, [isRefreshing]);
  return () => {
    topBefore.current = ids[0];
    dispatch(actions.requestRefresh());
  };
}

/** The list tells once that its end is near, perhaps while another page is still on its way: then the next one follows that. */
function useNextPage(canLoad: boolean, loadMore: () => void) {
  const isNearEnd = useRef(false);
  const ask = useEffectEvent(() => {
    if (!canLoad || !isNearEnd.current) return;
    isNearEnd.current = false;
    loadMore();
  });
  useEffect(() => ask(), [canLoad]);
  return () => {
    isNearEnd.current = true;
    if (!canLoad) return;
    isNearEnd.current = false;
    loadMore();
  };
}

/** The feed's ids, but that nothing which was seen moves: see `keepSeen`. */
function useSteadyIds() {
  const stored = useSelect(selectors.idsFlow);
  const [ids, setIds] = useState(stored);
  const seen = useRef(0);
  useLayoutEffect(() => setIds((shown) => keepSeen(shown, stored, seen.current)), [stored]);
  const [view] = useState(createView);
  const [see] = useState((): OnViewableItemsChanged<string> => ({ viewableItems }) => {
    view.set(viewableItems.map(({ item }) => item));
    for (const { index } of viewableItems) seen.current = Math.max(seen.current, index + 1);
  });
  return { ids, view, see };
}
