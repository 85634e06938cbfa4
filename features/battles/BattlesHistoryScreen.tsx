import { View } from 'react-native';
import { useLocalize, useSelect } from '@/common/components/connected';
import { ObjectCoreFilter2 } from '@/common/components/filters/ObjectCoreFilter2';
import { Header } from '@/common/components/headers/Header';
import { PagedList } from '@/common/components/PagedList';
import { PageView } from '@/common/components/PageView';
import { selectors } from '@/features/content/data/objectCore2';
import { compareObjects } from '@/src/core/objects';
import { useRouter } from '@/src/services/navigation/useRouter';
import { battlesStyles } from './BattlesScreen.styles';
import { PreviewBattleItem } from './PreviewBattleItem';
import { usePlayedBattles } from './usePlayedBattles';

const FILTER = 'battle history details';
const PAGE = 50;

/** The user's own games, the last one first: to be searched, and filtered by subjects and opponents. */
export default function BattlesHistoryScreen() {
  const t = useLocalize();
  const { goBack } = useRouter();
  const { ids, state, loadMore } = usePlayedBattles(FILTER, PAGE);
  const filter = useSelect(selectors.filter, FILTER);
  const isNarrowed = filter !== null && !compareObjects(filter.params, filter.initialParams);
  const sheet = battlesStyles.style;
  return (
    <View style={sheet.screen}>
      <PageView.Battle page="Battles History" />
      <Header
        left={<Header.BackButton onPress={goBack} />}
        right={
          <View style={sheet.filter}>
            <ObjectCoreFilter2 notion="BattleInstance" filterName={FILTER} title={t('battle_history')} onFilterChange={loadMore} />
          </View>
        }
      />
      <PagedList
        ids={ids}
        state={state}
        renderItem={(id) => <PreviewBattleItem id={id} />}
        onLoadMore={loadMore}
        empty={isNarrowed ? { icon: 'search', text: 'battle_not_found' } : { icon: 'battle', text: 'battle_no_history' }}
        contentContainerStyle={sheet.list}
      />
    </View>
  );
}
