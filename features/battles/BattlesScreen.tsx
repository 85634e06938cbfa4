import { type ReactElement, useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { ListEnd } from '@/common/components/lists/PagedList';
import { Page } from '@/common/components/page/Page';
import { PageView } from '@/common/components/page/PageView';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import type { RouteName } from '@/src/core/routeNames';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { battlesStyles } from './BattlesScreen.styles';
import { BattleUserRankItem } from './BattleUserRankItem';
import { actions, HISTORY_PREVIEW, LOAD_RANKING_PREVIEW } from './data/battles';
import { useBattles } from './data/useBattles';
import { PreviewBattleItem } from './PreviewBattleItem';
import { usePlayedBattles } from './usePlayedBattles';

/** The user's battle overview: their global rank and their latest games. */
export default function BattlesScreen() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const ranking = useBattles().gameUserGlobalRankingPreview;
  const rankingState = useSelect(app.selectors.listState, LOAD_RANKING_PREVIEW, true);
  // Reload on focus: the user may be returning from a game.
  const isScreenFocused = useIsScreenFocused();
  const played = usePlayedBattles('battle history preview', HISTORY_PREVIEW, isScreenFocused);
  useEffect(() => {
    if (isScreenFocused) dispatch(actions.loadGlobalRankingPreview());
  }, [isScreenFocused, dispatch]);
  const [playedIds, setPlayedIds] = useState(played.ids);
  if (played.ids.length > 0 && played.ids !== playedIds) setPlayedIds(played.ids);
  const loadRanking = () => dispatch(actions.loadGlobalRankingPreview());
  const isEmpty = ranking.length === 0 && playedIds.length === 0;
  const sheet = battlesStyles.style;
  function retry() {
    loadRanking();
    played.loadMore();
  }
  return (
    <Page state={isEmpty && rankingState === played.state ? rankingState : 'complete'} onRetry={retry}>
      <PageView.Battle page="Battles" />
      <ScrollView contentContainerStyle={sheet.page}>
        <Section
          title="battle_global_ranking"
          subtitle="battle_global_ranking_subtitle"
          screenName="globalRankingBattles"
          state={rankingState}
          onRetry={loadRanking}
          empty="battle_no_global_ranking"
        >
          {ranking.map((entry) => (
            <BattleUserRankItem key={entry.user.userId} entry={entry} />
          ))}
        </Section>
        <Section
          title="battles_title"
          subtitle="battles_history_subtitles"
          screenName="battlesHistory"
          state={played.state}
          onRetry={played.loadMore}
          empty="battle_no_history"
        >
          {playedIds.map((id) => (
            <PreviewBattleItem key={id} id={id} />
          ))}
        </Section>
        <PrimaryButton
          label={t('select_a_challenge')}
          onPress={() => navigate('battleGamesScreen', { goHome: { name: 'battles' } })}
          style={sheet.play}
        />
      </ScrollView>
    </Page>
  );
}

type SectionProps = {
  title: string;
  subtitle: string;
  /** The screen with the complete list. */
  screenName: RouteName;
  state: app.ListState;
  onRetry: () => void;
  /** Shown if there are no rows. A translation key. */
  empty: string;
  children: readonly ReactElement[];
};

function Section({ title, subtitle, screenName, state, onRetry, empty, children }: SectionProps) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const isEmpty = children.length === 0;
  useAutoRetry(isEmpty && state === 'failed', onRetry);
  const sheet = battlesStyles.style;
  function open() {
    Tracker.battle.click(`${screenName} see more`);
    navigate(screenName);
  }
  return (
    <View style={sheet.section}>
      <View style={sheet.sectionHead}>
        <Text accessibilityRole="header" aria-level={2} style={sheet.sectionTitle}>
          {t(title)}
        </Text>
        {!isEmpty && (
          <Touchable accessibilityLabel={`${t('see_more')}, ${t(title)}`} onPress={open}>
            <Text style={sheet.more}>{t('see_more')}</Text>
          </Touchable>
        )}
      </View>
      <Text style={sheet.subtitle}>{t(subtitle)}</Text>
      {children}
      {isEmpty &&
        (state === 'complete' ? (
          <Text style={sheet.nothing}>{t(empty)}</Text>
        ) : (
          <ListEnd state={state} onLoadMore={onRetry} />
        ))}
    </View>
  );
}
