import { useState } from 'react';
import { FlatList, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { CheckItem } from '@/common/components/filters/CheckItem';
import { Header } from '@/common/components/headers/Header';
import { chosenTags, type TagFilterPageProps, toggleTag } from './tagFilter';
import { useCluster } from './useCluster';

/** The page of a filter on which the tags of one cluster are ticked. */
export default function FilterSelectMultiTagsTemplate({ mockItem, menuItemData, params, onParamsChange, onPressBack }: TagFilterPageProps) {
  const t = useLocalize();
  const tags = useCluster(mockItem.data.clusterId);
  const [paramsAtOpening] = useState(params);
  const [search, setSearch] = useState<string>();

  const chosen = chosenTags(params, tags);
  const wanted = search?.toLowerCase() ?? '';
  const shown = tags.filter(({ title }) => title.toLowerCase().includes(wanted));
  const field = (
    <Header.SearchField value={search ?? ''} onChange={setSearch} iconLeft="search" iconRight="close-circled" onPressRightAction={() => setSearch(undefined)} />
  );
  const buttons = (
    <View style={{ flexDirection: 'row' }}>
      {chosen.length > 0 && <Header.IconButton icon="replay" label={t('reset_all')} onPress={() => onParamsChange(paramsAtOpening ?? {})} />}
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
        renderItem={({ item }) => (
          <CheckItem title={item.title} isSelected={chosen.includes(item)} onPress={() => onParamsChange(toggleTag(params, tags, item.tagId))} />
        )}
      />
    </View>
  );
}
