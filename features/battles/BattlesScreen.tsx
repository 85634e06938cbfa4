import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { Page } from '@/common/components/page/Page';
import { PageView } from '@/common/components/page/PageView';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { Touchable } from '@/common/components/buttons/Touchable';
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
  const sheet = battlesStyles.style;
  function retry() {
    dispatch(actions.loadGlobalRankingPreview());
    played.loadMore();
  }
  const isThere = ranking.length > 0 || playedIds.length > 0;
  const isBusy = rankingState === 'loading' || (played.state === 'loading' && playedIds.length === 0);
  return (
    <Page state={isThere ? 'complete' : isBusy ? 'loading' : rankingState} onRetry={retry}>
      <PageView.Battle page="Battles" />
      <ScrollView contentContainerStyle={sheet.page}>
        <Section
          title="battle_global_ranking"
          subtitle="battle_global_ranking_subtitle"
          screenName="globalRankingBattles"
          isEmpty={ranking.length === 0}
        >
          {ranking.length > 0 ? (
            ranking.map((entry) => <BattleUserRankItem key={entry.user.userId} entry={entry} />)
          ) : (
            <Text style={sheet.nothing}>{t('battle_no_global_ranking')}</Text>
          )}
        </Section>
        <Section
          title="battles_title"
          subtitle="battles_history_subtitles"
          screenName="battlesHistory"
          isEmpty={playedIds.length === 0}
        >
          {playedIds.map((id) => (
            <PreviewBattleItem key={id} id={id} />
          ))}
          {playedIds.length === 0 && !isBusy && <Text style={sheet.nothing}>{t('battle_no_history')}</Text>}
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

type SectionProps = { title: string; subtitle: string; screenName: RouteName; isEmpty: boolean; children: ReactNode };

function Section({ title, subtitle, screenName, isEmpty, children }: SectionProps) {
  const t = useLocalize();
  const { navigate } = useRouter();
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
    </View>
  );
}
