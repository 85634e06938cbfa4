import { type ReactElement, useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import { foldText } from '@/src/core/foldText';
import { useLocalize } from '@/src/state/storeHooks';
import { Header } from '../headers/Header';
import { Loader } from '../page/Loader';
import { LoadFailure } from '../page/LoadFailure';
import { useAutoRetry } from '../hooks/useAutoRetry';
import { filterRowStyles } from './filterRows.styles';

type Props<Item> = {
  /** The screen's title, already translated. */
  title: string;
  items: readonly Item[];
  keyOf: (item: Item) => string;
  /** Returns the text that the search matches against. */
  textOf: (item: Item) => string;
  renderItem: (item: Item) => ReactElement;
  /** Clears the options selected in this filter. Omit this prop while nothing is selected. */
  onReset?: () => void;
  onPressBack: () => void;
  isLoading?: boolean;
  /** Set when loading has failed: an error with a retry button is then shown below the loaded items. */
  onRetry?: () => void;
  /** Called with the search text, for lists that are searched on the server. */
  onSearch?: (text: string) => void;
  onEndReached?: () => void;
};

/** The screen of one filter: a searchable list of options. */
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
        // Disabled while a spinner or an error is shown, because their height would trigger `onEndReached` again.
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
