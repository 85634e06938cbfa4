import { memo, type ReactElement, type Ref, useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, type FlatListInstance, type FlatListProps, View, type ViewProps } from 'react-native';
import { shallowEqual } from 'react-redux';
import { keyboardDismissMode } from '@/platform/keyboard/listKeyboardProps';
import type { ListState } from '@/src/state/app';
import { useLocalize } from '@/src/state/storeHooks';
import { LoadFailure } from '../page/LoadFailure';
import { Notice, type NoticeProps } from '../page/Notice';
import { LoadingOrOffline } from '../page/LoadingOrOffline';
import { pagedListStyles } from './PagedList.styles';
import { RefreshControl } from './RefreshControl';
import { SecondaryButton } from '../buttons/SecondaryButton';
import { useDelayedFlag } from '../hooks/useDelayedFlag';
import { useAutoRetry } from '../hooks/useAutoRetry';
import { DelayedSpinner } from '../page/DelayedSpinner';

type Entry = string | number | { readonly key: string };
type OverriddenProps =
  | 'data'
  | 'renderItem'
  | 'keyExtractor'
  | 'onEndReached'
  | 'onRefresh'
  | 'refreshing'
  | 'refreshControl'
  | 'ListEmptyComponent';

type Props<Id extends Entry> = Omit<FlatListProps<Id>, OverriddenProps> & {
  ref?: Ref<FlatListInstance>;
  /** Row ids, or objects with their own `key`. */
  ids: readonly Id[];
  /** The loading state, from the `listState` selector. Pass "complete" for a list that loads nothing. */
  state: ListState;
  /** A row re-renders only when its element's props change, so pass it ids and stable callbacks. */
  renderItem: (id: Id) => ReactElement;
  /** Requests the next page, or retries the page that failed. */
  onLoadMore?: () => void;
  /** Enables pull-to-refresh, and is called on a pull. */
  onRefresh?: () => void;
  /** The empty state: a message and an optional action. */
  empty: NoticeProps;
  /** A skeleton to show instead of the spinner. */
  skeleton?: ReactElement;
};

/** How much to render, in list heights. Less would make a fast scroll stop at the last rendered row. */
const WINDOW_SIZE = 9;
/** After this many consecutive pages without a new row, auto-loading stops and the user has to load more. */
const MAX_EMPTY_PAGES = 3;

const keyOf = (entry: Entry) => (typeof entry === 'object' ? entry.key : String(entry));
const nothing = () => {};

/** A `FlatList` with infinite scrolling, automatic retries, and its own loading, error and empty states. */
export function PagedList<Id extends Entry>(props: Props<Id>) {
  const {
    ids,
    state,
    renderItem,
    onLoadMore = nothing,
    onRefresh,
    empty,
    skeleton,
    ListFooterComponent: Foot,
    contentContainerStyle,
    ...list
  } = props;
  useAutoRetry(state === 'failed', onLoadMore);
  const { isRefreshing, refresh } = usePullToRefresh(state, onRefresh);
  const sheet = pagedListStyles.style;
  return (
    <FlatList
      role="list"
      CellRendererComponent={ListItem}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={keyboardDismissMode}
      windowSize={WINDOW_SIZE}
      {...list}
      data={ids}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => (
        <>
          <Row element={renderItem(item)} />
          {index === ids.length - 1 && <NextPage {...{ state, onLoadMore }} />}
        </>
      )}
      refreshControl={onRefresh && <RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
      contentContainerStyle={[sheet.content, contentContainerStyle]}
      ListEmptyComponent={
        <View style={sheet.empty}>
          <ListPlaceholder {...{ state, empty, skeleton, onLoadMore }} />
        </View>
      }
      ListFooterComponent={
        <>
          {ids.length > 0 && <ListEnd state={isRefreshing ? 'complete' : state} onLoadMore={onLoadMore} />}
          {typeof Foot === 'function' ? <Foot /> : Foot}
        </>
      }
    />
  );
}

/** Requests the next page when the last row mounts. `onEndReached` fires again only after the list has grown. */
function NextPage({ state, onLoadMore }: Pick<PlaceholderProps, 'state' | 'onLoadMore'>) {
  const asked = useRef(0);
  const ask = useEffectEvent(() => {
    if (state === 'complete') asked.current = 0;
    if (state !== 'waiting' || asked.current === MAX_EMPTY_PAGES) return;
    asked.current += 1;
    onLoadMore();
  });
  useEffect(() => ask(), [state]);
  return null;
}

/** Pull-to-refresh state. The spinner shows only after a pull, not during background refreshes. */
export function usePullToRefresh(state: ListState, onRefresh = nothing) {
  const [pull, setPull] = useState<'asked' | 'running'>();
  if (pull === 'asked' && state === 'loading') setPull('running');
  if (pull === 'running' && state !== 'loading') setPull(undefined);
  return {
    isRefreshing: pull === 'running',
    refresh() {
      setPull('asked');
      onRefresh();
    },
  };
}

type PlaceholderProps = Pick<Props<never>, 'skeleton' | 'empty'> & { state: ListState; onLoadMore: () => void };

/** If no further page is requested for this long after a page has loaded, a "load more" button appears. */
const STUCK_TIMEOUT_MS = 1000;

/** The loading, error or empty state of a list without rows. Exported for lists that do not use `PagedList`. */
export function ListPlaceholder({ state, empty, skeleton, onLoadMore }: PlaceholderProps) {
  const isStuck = useDelayedFlag(state === 'waiting', STUCK_TIMEOUT_MS);
  if (state === 'failed') return <LoadFailure onRetry={onLoadMore} />;
  return (
    <>
      <NextPage {...{ state, onLoadMore }} />
      {state === 'complete' || isStuck ? <Notice {...empty} /> : <LoadingOrOffline>{skeleton}</LoadingOrOffline>}
    </>
  );
}

/** The list footer: a spinner, a retry button or "load more". It has one height in all states, so nothing shifts. */
export function ListEnd({ state, onLoadMore }: Pick<PlaceholderProps, 'state' | 'onLoadMore'>) {
  const t = useLocalize();
  const isStuck = useDelayedFlag(state === 'waiting', STUCK_TIMEOUT_MS);
  return (
    <View aria-live="polite" style={pagedListStyles.style.end}>
      {state === 'loading' && <DelayedSpinner isSmall />}
      {state === 'failed' && <SecondaryButton label={t('list_retry')} onPress={onLoadMore} />}
      {isStuck && <SecondaryButton level="secondary" label={t('load_more')} onPress={onLoadMore} />}
    </View>
  );
}

const ListItem = ({ style, onLayout, onFocusCapture, children }: ViewProps) => (
  <View role="listitem" {...{ style, onLayout, onFocusCapture, children }} />
);

/** Re-renders a row only if its props have changed. Without this, every row would re-render with the list. */
const Row = memo(
  ({ element }: { element: ReactElement }) => element,
  (before, { element }) => before.element.type === element.type && shallowEqual(before.element.props, element.props),
);
