import { useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { CheckItem } from '@/common/components/filters/CheckItem';
import { filterRowStyles } from '@/common/components/filters/filterRows.styles';
import { Header } from '@/common/components/headers/Header';
import { Loader } from '@/common/components/Loader';
import { foldText } from '@/src/core/foldText';
import { chosenTags, type TagFilterPageProps, toggleTag } from './tagFilter';
import { useCluster } from './useCluster';

/** The page of a filter on which the tags of one cluster are ticked. */
export default function FilterSelectMultiTagsTemplate({ mockItem, menuItemData, params, onParamsChange, onPressBack }: TagFilterPageProps) {
  const t = useLocalize();
  const tags = useCluster(mockItem.data.clusterId);
  const [paramsAtOpening] = useState(params);
  const [search, setSearch] = useState<string>();

  const chosen = chosenTags(params, tags);
  const chosenAtOpening = chosenTags(paramsAtOpening, tags);
  const isChanged = chosen.length !== chosenAtOpening.length || chosen.some((tag) => !chosenAtOpening.includes(tag));
  const wanted = foldText(search?.trim() ?? '');
  const shown = tags.filter(({ title }) => foldText(title).includes(wanted));
  const field = (
    <Header.SearchField
      value={search ?? ''}
      onChange={setSearch}
      placeholder={t('search')}
      iconLeft="search"
      iconRight="close-circled"
      onPressRightAction={() => setSearch(undefined)}
    />
  );
  const buttons = (
    <View style={{ flexDirection: 'row' }}>
      {isChanged && <Header.IconButton icon="replay" label={t('reset_all')} onPress={() => onParamsChange(paramsAtOpening ?? {})} />}
      <Header.IconButton icon="search" label={t('search')} onPress={() => setSearch('')} isLast />
    </View>
  );

  return (
    <View style={{ flex: 1 }}>
      <Header
        left={<Header.BackButton onPress={onPressBack} label={search === undefined ? t(menuItemData.title) : undefined} />}
        right={search === undefined ? buttons : field}
      />
      <FlatList
        data={shown}
        keyExtractor={({ tagId }) => tagId}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: 120 }}
        ListEmptyComponent={tags.length > 0 ? <Text style={filterRowStyles.style.nothing}>{t('nothing_found')}</Text> : <Loader style={{ marginTop: 40 }} />}
        renderItem={({ item }) => (
          <CheckItem title={item.title} isSelected={chosen.includes(item)} onPress={() => onParamsChange(toggleTag(params, tags, item.tagId))} />
        )}
      />
    </View>
  );
}
