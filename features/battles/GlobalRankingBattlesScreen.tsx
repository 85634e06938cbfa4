import { useEffect } from 'react';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { PageView } from '@/common/components/page/PageView';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { battlesStyles } from './BattlesScreen.styles';
import { BattleUserRankItem } from './BattleUserRankItem';
import { actions, LOAD_RANKING } from './data/battles';
import { useBattles } from './data/useBattles';

/** The ranking of all quiz players in the user's market (country), best first. */
export default function GlobalRankingBattlesScreen() {
  const dispatch = useAppDispatch();
  const ranking = useBattles().gameUserGlobalRanking;
  const state = useSelect(app.selectors.listState, LOAD_RANKING, true);
  useEffect(() => dispatch(actions.loadGlobalRanking()), [dispatch]);
  return (
    <Page>
      <PageView.Battle page="Global ranking Battles" />
      <PagedList
        ids={ranking.map((entry) => ({ key: entry.user.userId, entry }))}
        state={state}
        renderItem={({ entry }) => <BattleUserRankItem entry={entry} />}
        onLoadMore={() => dispatch(actions.loadGlobalRanking())}
        empty={{ icon: 'battle', text: 'battle_no_global_ranking' }}
        contentContainerStyle={battlesStyles.style.list}
      />
    </Page>
  );
}
