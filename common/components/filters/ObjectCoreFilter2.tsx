import { type ComponentProps, useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import type { UnknownAction } from 'redux';
import * as objectCore2 from '@/features/content/data/objectCore2';
import { useLocalize, useSelect, useSend } from '../connected';
import { Header } from '../headers/Header';
import { TextButton } from '../TextButton';
import { HEADER_GROWTH } from '../theme/texts';
import { FilterPages } from './FilterPages';
import { objectCoreFilterStyles } from './ObjectCoreFilter2.styles';
import { useTryAgain } from '../useTryAgain';
import { useFilterSearch } from './useFilterSearch';

type Commands = Pick<typeof objectCore2.actions, 'changeFilterParams' | 'resetFilter' | 'cacheFilter' | 'resetCacheFilter'>;
type Command = (...args: never[]) => UnknownAction;
/** Where lists are held: what the bar reads of them, and how it changes them. */
export type FilteredLists = {
  selectors: { filter: (state: never, filterName: string) => Pick<objectCore2.ObjectCoreFilterState, 'params' | 'initialParams'> | null | undefined };
  /** Lists that remember nothing for the next time can do without the cache. */
  actions: Record<'changeFilterParams' | 'resetFilter', Command> & Partial<Record<keyof Commands, Command>>;
};

export type ObjectCoreFilterProps = {
  lists?: FilteredLists;
  /** The category of its filters' templates. */
  category?: ComponentProps<typeof FilterPages>['category'];
  notion: objectCore2.Notion;
  /** The list that it narrows. */
  filterName: string;
  title?: string;
  placeholder?: string;
  /** Loads the list anew. */
  onFilterChange?: (filterName: string) => void;
  /** Hears that the filters are opened. */
  onOpen?: () => void;
  iconFilter?: boolean;
  displayTextField?: boolean;
  autoFocus?: boolean;
  /** Nothing is remembered for the next time. */
  persistDisabled?: boolean;
  /** Lies under whatever is chosen. */
  filters?: objectCore2.FilterParams;
  searchOpen?: boolean;
};

/** From this length on a text is searched for. */
const SHORTEST = 4;
const ignore = () => {};

const isSame = (one: objectCore2.FilterParams = {}, other: objectCore2.FilterParams = {}) => {
  const plain = ({ search, ...params }: objectCore2.FilterParams) => JSON.stringify(search ? { ...params, search } : params);
  return plain(one) === plain(other);
};

/** Searches and filters a list of objects; it stands in the list's header. */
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
  const { persistDisabled = false, filters, searchOpen, lists = objectCore2, category = 'objectCoreFilter' } = props;
  const actions = lists.actions as Commands;
  const t = useLocalize();
  const send = useSend();
  const mock = useSelect(objectCore2.selectors.mock, notion, 'filter');
  const filter = useSelect(lists.selectors.filter, filterName);
  const params = filter?.params ?? {};
  const [isSearching, setSearching] = useState(searchOpen ?? Boolean(params.search));
  const [isFiltering, setFiltering] = useState(false);
  useEffect(() => send(objectCore2.actions.requestLoadMock(notion, 'filter')), [notion, send]);
  useTryAgain(mock.length === 0, () => send(objectCore2.actions.requestLoadMock(notion, 'filter')));

  function apply(changed: objectCore2.FilterParams) {
    if (!filter) return;
    send(actions.changeFilterParams(filterName, { ...filters, ...changed }));
    onFilterChange(filterName);
  }
  const { text, change } = useFilterSearch((search) => apply({ ...params, search }), params.search, SHORTEST);
  const sheet = objectCoreFilterStyles.style;
  return (
    <View style={sheet.bar}>
      {displayTextField && !isSearching && (
        <>
          <Text accessibilityRole="header" numberOfLines={1} maxFontSizeMultiplier={HEADER_GROWTH} style={sheet.title}>
            {title}
          </Text>
          <Header.IconButton icon="search" label={t('search')} onPress={() => setSearching(true)} />
        </>
      )}
      {displayTextField && isSearching && (
        <>
          <Header.SearchField
            value={text}
            onChange={change}
            autoFocus={autoFocus}
            placeholder={placeholder ?? t('search')}
            iconLeft="search"
            iconRight={text ? 'close-circled' : undefined}
            onPressRightAction={() => change('')}
          />
          <TextButton
            label={t('cancel')}
            onPress={() => {
              change('');
              setSearching(false);
            }}
          />
        </>
      )}
      {iconFilter && !isSearching && mock.length > 0 && (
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
          {!isSame(params, filter?.initialParams) && <View pointerEvents="none" style={sheet.dot} />}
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
        onFiltersSave={(changed) => {
          setFiltering(false);
          // What was searched for is no habit.
          if (!persistDisabled) send(actions.cacheFilter(filterName, { ...changed, search: '' }));
          apply(changed);
        }}
        onResetFilters={() => {
          send(actions.resetFilter(filterName));
          if (!persistDisabled) send(actions.resetCacheFilter(filterName));
          onFilterChange(filterName);
        }}
      />
    </View>
  );
}
