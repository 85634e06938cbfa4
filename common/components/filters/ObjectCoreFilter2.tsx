import { NavigationRouteContext } from '@react-navigation/native';
import { type ComponentProps, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import type { UnknownAction } from 'redux';
import * as objectCore2 from '@/features/content/data/objectCore2';
import { useMock } from '@/features/content/data/objectCore2Hooks';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { Header } from '../headers/Header';
import { TextButton } from '../buttons/TextButton';
import { HEADER_MAX_FONT_SCALE } from '../theme/texts';
import { FilterPages, isSameFilter } from './FilterPages';
import { objectCoreFilterStyles } from './ObjectCoreFilter2.styles';
import { useAutoRetry } from '../hooks/useAutoRetry';
import { useFilterSearch } from './useFilterSearch';

type Commands = Pick<
  typeof objectCore2.actions,
  'changeFilterParams' | 'resetFilter' | 'cacheFilter' | 'resetCacheFilter'
>;
type Command = (...args: never[]) => UnknownAction;
/** The selector and actions that the filter bar uses. Each store slice with filtered lists provides its own. */
export type FilteredLists = {
  selectors: {
    filter: (
      state: never,
      filterName: string,
    ) => Pick<objectCore2.ObjectCoreFilterState, 'params' | 'initialParams'> | null | undefined;
  };
  /** Without `cacheFilter` and `resetCacheFilter`, which save the filters on the device, set `persistDisabled`. */
  actions: Record<'changeFilterParams', Command> & Partial<Record<keyof Commands, Command>>;
};

export type ObjectCoreFilterProps = {
  lists?: FilteredLists;
  /** The template category that contains the filter components. See `src/app/templates/`. */
  category?: ComponentProps<typeof FilterPages>['category'];
  notion: objectCore2.Notion;
  /** The name of the list to filter. */
  filterName: string;
  title?: string;
  placeholder?: string;
  /** Called after the filters or the search text have changed, so that the caller can reload the list. */
  onFilterChange?: (filterName: string) => void;
  /** Called when the filter modal opens. */
  onOpen?: () => void;
  iconFilter?: boolean;
  displayTextField?: boolean;
  autoFocus?: boolean;
  /** Does not save the chosen filters on the device. */
  persistDisabled?: boolean;
  /** Filters that apply by default. The user can change them. */
  filters?: objectCore2.FilterParams;
  searchOpen?: boolean;
  /** Pass this prop to clear the search text whenever the route param `parentId` changes. */
  navigation?: ScreenProps['navigation'];
};

/** Minimum number of characters that starts a search. */
const MIN_SEARCH_LENGTH = 4;
const ignore = () => {};

/** The search and filter bar in a list's header, for lists of objects such as events or users. */
export function ObjectCoreFilter2(props: ObjectCoreFilterProps) {
  const {
    notion,
    filterName,
    title = '',
    placeholder,
    onFilterChange = ignore,
    onOpen = ignore,
    iconFilter = true,
    displayTextField = true,
    autoFocus = true,
  } = props;
  const {
    persistDisabled = false,
    filters,
    searchOpen = false,
    navigation,
    lists = objectCore2,
    category = 'objectCoreFilter',
  } = props;
  const actions = lists.actions as Commands;
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { mock, requestLoadMock } = useMock(notion, 'filter');
  const filter = useSelect(lists.selectors.filter, filterName);
  const params = filter?.params ?? {};
  const [isSearchOpen, setSearchOpen] = useState(searchOpen);
  const [isFiltering, setFiltering] = useState(false);
  useEffect(() => requestLoadMock(), [requestLoadMock]);
  useAutoRetry(mock.length === 0, requestLoadMock);

  function apply(changed: objectCore2.FilterParams) {
    if (!filter) return;
    dispatch(actions.changeFilterParams(filterName, { ...filters, ...changed }));
    onFilterChange(filterName);
  }
  const { text, change } = useFilterSearch((search) => apply({ ...params, search }), params.search, MIN_SEARCH_LENGTH);
  const isSearching = isSearchOpen || text !== '';
  function type(typed: string) {
    setSearchOpen(true);
    change(typed);
  }
  useParentChange(() => {
    if (!navigation) return;
    navigation.setParams({ refresh: false });
    change('');
  });

  function save(changed: objectCore2.FilterParams) {
    setFiltering(false);
    const isReset = isSameFilter(changed, filter?.initialParams);
    // Save the filters on the device, but without the search text.
    if (!persistDisabled)
      dispatch(
        isReset ? actions.resetCacheFilter(filterName) : actions.cacheFilter(filterName, { ...changed, search: '' }),
      );
    if (!isReset || !lists.actions.resetFilter) return apply(changed);
    dispatch(actions.resetFilter(filterName));
    onFilterChange(filterName);
  }
  const sheet = objectCoreFilterStyles.style;
  return (
    <View style={sheet.bar}>
      {displayTextField && !isSearching && (
        <>
          <Text
            accessibilityRole="header"
            numberOfLines={1}
            maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE}
            style={sheet.title}
          >
            {title}
          </Text>
          <Header.IconButton icon="search" label={t('search')} onPress={() => setSearchOpen(true)} />
        </>
      )}
      {displayTextField && isSearching && (
        <>
          <Header.SearchField
            value={text}
            onChange={type}
            autoFocus={autoFocus}
            placeholder={placeholder ?? t('search')}
            iconLeft="search"
            iconRight={text ? 'close-circled' : undefined}
            onPressRightAction={() => type('')}
          />
          <TextButton
            label={t('cancel')}
            onPress={() => {
              change('');
              setSearchOpen(false);
            }}
          />
        </>
      )}
      {iconFilter && !isSearching && (
        <View>
          <Header.IconButton
            icon="filter"
            label={t('directory_filter')}
            onPress={() => {
              setFiltering(true);
              onOpen();
            }}
            isLast
          />
          {!isSameFilter(params, filter?.initialParams) && <View pointerEvents="none" style={sheet.dot} />}
        </View>
      )}
      <FilterPages
        category={category}
        title="directory_filter"
        notion={notion}
        mock={mock}
        visible={isFiltering}
        params={params}
        initialParams={filter?.initialParams}
        onPressClose={() => setFiltering(false)}
        onFiltersSave={save}
      />
    </View>
  );
}

/** Calls `onChange` when the route param `parentId` changes, but not on mount. */
function useParentChange(onChange: () => void) {
  const { parentId } = (use(NavigationRouteContext)?.params ?? {}) as { parentId?: unknown };
  const previous = useRef(parentId);
  const notify = useEffectEvent(onChange);
  useEffect(() => {
    if (previous.current !== parentId) notify();
    previous.current = parentId;
  }, [parentId]);
}
