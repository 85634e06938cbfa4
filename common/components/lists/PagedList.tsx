import { memo, type ReactElement, type Ref, useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, type FlatListInstance, type FlatListProps, View, type ViewProps } from 'react-native';
import { shallowEqual } from 'react-redux';
import { keyboardDismissMode } from '@/platform/keyboard/listKeyboard';
import type { ListState } from '@/src/state/app';
import { useLocalize } from '../connected';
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
type Ours =
  | 'data'
  | 'renderItem'
  | 'keyExtractor'
  | 'onEndReached'
  | 'onRefresh'
  | 'refreshing'
  | 'refreshControl'
  | 'ListEmptyComponent';

type Props<Id extends Entry> = Omit<FlatListProps<Id>, Ours> & {
  ref?: Ref<FlatListInstance>;
  /** Ids, or rows that bring a key of their own. */
  ids: readonly Id[];
  /** From the selector `listState`; a list that is on the device as a whole is "complete". */
  state: ListState;
  /** A row is drawn again only when its element gets other properties: give it ids and steady functions. */
  renderItem: (id: Id) => ReactElement;
  /** Asks for the next page, or once more for the one that failed. */
  onLoadMore?: () => void;
  /** Lets the list be pulled down, and asks for the newest. */
  onRefresh?: () => void;
  /** What to say when there is nothing, and what can be done about it. */
  empty: NoticeProps;
  /** The shapes of what comes, in place of the spinner. */
  shapes?: ReactElement;
};

/**
 * How many screens are drawn, half of the others ahead. A list that knows the heights of its rows (`getItemLayout`) can do
 * with 5; any other is only as long as what it has drawn, and a quick finger must not meet its end.
 */
const WINDOW = 9;
/** How many pages in a row may bring no new row before the list leaves it to the user to go on. */
const PATIENCE = 3;

const keyOf = (entry: Entry) => (typeof entry === 'object' ? entry.key : String(entry));
const nothing = () => {};

/**
 * A list that comes page by page. It asks for the next page some screens ahead, says what is loading, missing or empty,
 * and tries again, by itself and on a press. Whatever else a `FlatList` takes, it takes too.
 */
export function PagedList<Id extends Entry>(props: Props<Id>) {
  const {
    ids,
    state,
    renderItem,
    onLoadMore = nothing,
    onRefresh,
    empty,
    shapes,
    ListFooterComponent: Foot,
    contentContainerStyle,
    ...list
  } = props;
  useAutoRetry(state === 'failed', onLoadMore);
  const { isRefreshing, refresh } = usePull(state, onRefresh);
  const sheet = pagedListStyles.style;
  return (
    <FlatList
      role="list"
      CellRendererComponent={ListItem}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={keyboardDismissMode}
      windowSize={WINDOW}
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
          <ListInPlaceOfRows {...{ state, empty, shapes, onLoadMore }} />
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

/**
 * Is drawn with the last row, some screens before the reader gets there, and asks for the next page: also when the end was
 * there while another page was on its way, and when a page has brought nothing new.
 */
function NextPage({ state, onLoadMore }: Pick<RestProps, 'state' | 'onLoadMore'>) {
  const asked = useRef(0);
  const ask = useEffectEvent(() => {
    if (state !== 'waiting' || asked.current === PATIENCE) return;
    asked.current += 1;
    onLoadMore();
  });
  useEffect(() => ask(), [state]);
  return null;
}

/** Only who has pulled sees the spinner at the top: a list that renews itself does so quietly. */
export function usePull(state: ListState, onRefresh = nothing) {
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

type RestProps = Pick<Props<never>, 'shapes' | 'empty'> & { state: ListState; onLoadMore: () => void };

/** Milliseconds after which a page that could be asked for will not be, unless the user does it. */
const STUCK = 1000;

/** For a list whose rows another component draws: what stands there while there are none. */
export function ListInPlaceOfRows({ state, empty, shapes, onLoadMore }: RestProps) {
  const isStuck = useDelayedFlag(state === 'waiting', STUCK);
  if (state === 'failed') return <LoadFailure onRetry={onLoadMore} />;
  return (
    <>
      <NextPage {...{ state, onLoadMore }} />
      {state === 'complete' || isStuck ? <Notice {...empty} /> : <LoadingOrOffline>{shapes}</LoadingOrOffline>}
    </>
  );
}

/** Under the last row. It is equally high in every state, so that nothing jumps. */
export function ListEnd({ state, onLoadMore }: Pick<RestProps, 'state' | 'onLoadMore'>) {
  const t = useLocalize();
  const isStuck = useDelayedFlag(state === 'waiting', STUCK);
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

/** The list is put together anew at every drawing of its screen; most rows are what they were. */
const Row = memo(
  ({ element }: { element: ReactElement }) => element,
  (before, { element }) => before.element.type === element.type && shallowEqual(before.element.props, element.props),
);
