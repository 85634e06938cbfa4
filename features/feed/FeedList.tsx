import { LegendList, type LegendListRef, type OnViewableItemsChanged } from '@legendapp/list/react-native';
import { useScrollToTop } from '@react-navigation/native';
import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { ListEnd, ListPlaceholder } from '@/common/components/lists/PagedList';
import { RefreshControl } from '@/common/components/lists/RefreshControl';
import { FreezeOnBlur } from '@/common/components/page/FreezeOnBlur';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import type { ListState } from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from './data/homeFlow';
import { CARD_HEIGHT, useFeedRows } from './FeedRow';
import { CardSkeleton } from './CardSkeleton';
import { flowStyles } from './FlowScreen.styles';
import { keepSeen } from './keepSeen';
import { createVisibilityStore, VisibilityContext } from './visibility';

/** Once half of a card is on screen, it counts as visible: its video plays, and it is soon marked as read. */
const VISIBILITY = { itemVisiblePercentThreshold: 50 };
/** How far beyond the viewport cards are rendered, in points. */
const DRAW_DISTANCE = 1500;
/** A user who has scrolled further than this, in points, is not scrolled to the top after a refresh. */
const NEAR_TOP_DISTANCE = 80;

const keyOf = (docId: string) => docId;

/** The feed's list. The visible cards keep their position when cards above them are added, removed or resized. */
export function FeedList() {
  const dispatch = useAppDispatch();
  const list = useRef<LegendListRef>(null);
  const state = useSelect(selectors.listState);
  const isRefreshing = useSelect(selectors.isRefreshing);
  const { ids, view, trackViewable } = useStableIds();
  const rowProps = useFeedRows(list);
  // Keeps the scroll position when cards are added above, except at the very top, where new cards should be seen.
  const [keepPosition] = useState(() => ({
    data: true,
    size: true,
    shouldRestorePosition: () => (list.current?.getState().scroll ?? 0) > 0,
  }));
  const loadMore = () => dispatch(actions.requestLoadFlow());
  useScrollToTop(useRef({ scrollToTop: () => void goToTop(list.current) }));
  useAutoRetry(state === 'failed', loadMore);
  const reachEnd = useNextPage(state, loadMore);

  const refresh = useRefresh(list, ids, isRefreshing);

  const sheet = flowStyles.style;
  if (ids.length === 0)
    return (
      <ListPlaceholder
        state={state}
        onLoadMore={loadMore}
        skeleton={<CardSkeleton />}
        empty={{ icon: 'home', text: 'flow_empty' }}
      />
    );
  return (
    <VisibilityContext value={view}>
      <FreezeOnBlur>
        <LegendList
          ref={list}
          data={ids}
          keyExtractor={keyOf}
          {...rowProps}
          estimatedItemSize={CARD_HEIGHT}
          drawDistance={DRAW_DISTANCE}
          maintainVisibleContentPosition={keepPosition}
          viewabilityConfig={VISIBILITY}
          onViewableItemsChanged={trackViewable}
          onEndReached={reachEnd}
          onEndReachedThreshold={2}
          refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
          ListFooterComponent={<ListEnd state={isRefreshing ? 'complete' : state} onLoadMore={loadMore} />}
          style={sheet.list}
          contentContainerStyle={sheet.content}
        />
      </FreezeOnBlur>
    </VisibilityContext>
  );
}

/** Scrolls to the top. From far down, first jumps most of the way: cards render too slowly for a long animation. */
async function goToTop(list: LegendListRef | null) {
  if (!list) return;
  if (list.getState().scroll > 2 * DRAW_DISTANCE) await list.scrollToOffset({ offset: DRAW_DISTANCE, animated: false });
  await list.scrollToOffset({ offset: 0, animated: true });
}

/** Returns the pull-to-refresh handler. It also scrolls to the new cards, unless the user has scrolled down. */
function useRefresh(list: RefObject<LegendListRef | null>, ids: readonly string[], isRefreshing: boolean) {
  const dispatch = useAppDispatch();
  const topBefore = useRef<string>(undefined);
  const showNew = useEffectEvent(() => {
    const state = list.current?.getState();
    const top = state?.positionAtIndex(Math.max(0, ids.indexOf(topBefore.current ?? '')));
    if (state && state.scroll - top! < NEAR_TOP_DISTANCE)
      void list.current?.scrollToOffset({ offset: 0, animated: true });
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

/**
 * Returns the list's `onEndReached` handler. If a page is already loading, requests the next page afterwards.
 * A complete feed is asked for more too, each time the user scrolls to its end.
 */
function useNextPage(state: ListState, loadMore: () => void) {
  const isNearEnd = useRef(false);
  const ask = useEffectEvent(() => {
    if (state === 'waiting' && isNearEnd.current) loadMore();
    if (state !== 'loading') isNearEnd.current = false;
  });
  useEffect(() => ask(), [state]);
  return () => {
    if (state === 'loading') isNearEnd.current = true;
    else if (state !== 'failed') loadMore();
  };
}

/** The feed's document ids, ordered so that cards the user has already seen do not move. */
function useStableIds() {
  const stored = useSelect(selectors.idsFlow);
  const [ids, setIds] = useState(stored);
  const seen = useRef(0);
  useLayoutEffect(() => setIds((shown) => keepSeen(shown, stored, seen.current)), [stored]);
  const [view] = useState(createVisibilityStore);
  const [trackViewable] = useState((): OnViewableItemsChanged<string> => ({ viewableItems }) => {
    view.set(viewableItems.map(({ item }) => item));
    for (const { index } of viewableItems) seen.current = Math.max(seen.current, index + 1);
  });
  return { ids, view, trackViewable };
}
