import { type ReactElement, useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import { foldText } from '@/src/core/foldText';
import { useLocalize } from '../connected';
import { Header } from '../headers/Header';
import { Loader } from '../page/Loader';
import { LoadFailure } from '../page/LoadFailure';
import { useAutoRetry } from '../hooks/useAutoRetry';
import { filterRowStyles } from './filterRows.styles';

type Props<Item> = {
  /** As it is shown. */
  title: string;
  items: readonly Item[];
  keyOf: (item: Item) => string;
  /** What the search looks through. */
  textOf: (item: Item) => string;
  renderItem: (item: Item) => ReactElement;
  /** Takes back what was chosen here; missing while there is nothing to take back. */
  onReset?: () => void;
  onPressBack: () => void;
  isLoading?: boolean;
  /** Given when the load has failed: the page says so below what it has, and offers a retry. */
  onRetry?: () => void;
  /** For lists that the back end searches. */
  onSearch?: (text: string) => void;
  onEndReached?: () => void;
};

/** The page of one filter: a list to choose from, to be searched. */
export function ChoicePage<Item>({
  title,
  items,
  keyOf,
  textOf,
  renderItem,
  onReset,
  onPressBack,
  isLoading = false,
  onRetry,
  onSearch,
  onEndReached,
}: Props<Item>) {
  const t = useLocalize();
  const [search, setSearch] = useState<string>();
  useAutoRetry(onRetry !== undefined, () => onRetry?.());
  const isSearching = search !== undefined;
  function change(text?: string) {
    setSearch(text);
    onSearch?.(text ?? '');
  }
  const wanted = foldText(search?.trim() ?? '');
  const shown = items.filter((item) => foldText(textOf(item)).includes(wanted));
  return (
    <View style={{ flex: 1 }}>
      <Header
        left={<Header.BackButton onPress={onPressBack} label={isSearching ? undefined : title} />}
        center={
          isSearching && (
            <Header.SearchField
              value={search}
              onChange={change}
              placeholder={t('search')}
              iconLeft="search"
              iconRight="close-circled"
              onPressRightAction={() => change()}
            />
          )
        }
        right={
          !isSearching && (
            <View style={{ flexDirection: 'row' }}>
              {onReset && <Header.IconButton icon="replay" label={t('reset_all')} onPress={onReset} />}
              <Header.IconButton icon="search" label={t('search')} onPress={() => change('')} isLast />
            </View>
          )
        }
      />
      <FlatList
        data={shown}
        keyExtractor={keyOf}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: 120 }}
        // The list also reports its end whenever the spinner or the failure notice changes its height.
        onEndReached={isLoading || onRetry ? undefined : onEndReached}
        ListEmptyComponent={
          isLoading || onRetry ? undefined : <Text style={filterRowStyles.style.nothing}>{t('nothing_found')}</Text>
        }
        ListFooterComponent={
          isLoading ? <Loader style={{ marginTop: 40 }} /> : onRetry && <LoadFailure onRetry={onRetry} />
        }
        renderItem={({ item }) => renderItem(item)}
      />
    </View>
  );
}
