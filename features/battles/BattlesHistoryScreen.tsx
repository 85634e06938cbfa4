import { useEffect } from 'react';
import { View } from 'react-native';
import type { FilterHeaderParams } from '@/common/components/headers/objectCoreFilterHeader';
import { PagedList } from '@/common/components/lists/PagedList';
import { PageView } from '@/common/components/page/PageView';
import { selectors } from '@/features/content/data/objectCore2';
import { compareObjects } from '@/src/core/objects';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { battlesStyles } from './BattlesScreen.styles';
import { PreviewBattleItem } from './PreviewBattleItem';
import { usePlayedBattles } from './usePlayedBattles';

const FILTER = 'battle history details';
const PAGE_SIZE = 50;

/** The user's finished games, newest first. Searchable, and filterable by tag and opponent. */
export default function BattlesHistoryScreen({ navigation }: ScreenProps) {
  const title = useLocalize()('battle_history');
  const { ids, state, loadMore } = usePlayedBattles(FILTER, PAGE_SIZE);
  useEffect(() => {
    const params: FilterHeaderParams = {
      filterProps: { notion: 'BattleInstance', filterName: FILTER, title, onFilterChange: loadMore },
    };
    navigation.setParams(params);
  }, [navigation, title, loadMore]);
  const filter = useSelect(selectors.filter, FILTER);
  const isNarrowed = filter !== null && !compareObjects(filter.params, filter.initialParams);
  const sheet = battlesStyles.style;
  return (
    <View style={sheet.screen}>
      <PageView.Battle page="Battles History" />
      <PagedList
        ids={ids}
        state={state}
        renderItem={(id) => <PreviewBattleItem id={id} />}
        onLoadMore={loadMore}
        empty={
          isNarrowed ? { icon: 'search', text: 'battle_not_found' } : { icon: 'battle', text: 'battle_no_history' }
        }
        contentContainerStyle={sheet.list}
      />
    </View>
  );
}
