import { useCallback, useEffect } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { PageView } from '@/common/components/PageView';
import { useIsInFront } from '@/common/components/useIsInFront';
import * as meProfile from '@/features/people/data/meProfile';
import * as app from '@/src/state/app';
import { badgesStyles } from './badges.styles';
import * as badges from './data/badges';
import { groupBadges } from './data/groupBadges';
import * as meBadges from './data/meBadges';
import { SingleBadge } from './SingleBadge';

/** The badges and what the user has of them: loaded anew whenever the screen comes to the front, so that a lesson counts that was finished a minute ago. */
export function useBadges(): { load: () => void; state: app.ListState } {
  const send = useSend();
  const isInFront = useIsInFront();
  const load = useCallback(() => {
    send(badges.actions.requestLoadBadges());
    send(meBadges.actions.requestMeBadges());
  }, [send]);
  useEffect(() => {
    if (isInFront) load();
  }, [isInFront, load]);

  const areHeld = [useSelect(badges.selectors.badgesFullyLoaded), useSelect(meBadges.selectors.meBadgesFullyLoaded)];
  const loads = [useSelect(app.selectors.listState, badges.LOADING_BADGES, true), useSelect(app.selectors.listState, meBadges.LOADING_MY_BADGES, true)];
  const missing = loads.filter((_state, index) => !areHeld[index]);
  return { load, state: missing.find((state) => state === 'failed') ?? missing.find((state) => state === 'loading') ?? 'complete' };
}

/** The user's points and badges, degree by degree. */
export function Badges() {
  const t = useLocalize();
  const catalogue = useSelect(badges.selectors.badges);
  const scores = useSelect(meBadges.selectors.scores);
  const totalPts = useSelect(meBadges.selectors.totalPts);
  const { loyaltyPoints } = useSelect(meProfile.selectors.profile);
  const description = t('badges_description');
  const grids = groupBadges(catalogue, 'internalSimpleRange', scores).filter(({ badges: ranges }) => ranges.some(({ display }) => display));
  const sheet = badgesStyles.style;
  return (
    <>
      <PageView.Menu page="Badges" />
      <View style={sheet.points}>
        <Points label={t('total_point')} value={totalPts} />
        {Number(loyaltyPoints) > 0 && <Points label={t('old_point')} value={Number(loyaltyPoints)} />}
      </View>
      {description !== 'badges_description' && <Text style={sheet.description}>{description}</Text>}
      {groupBadges(catalogue, 'internalMultipleRange', scores).map(({ degreeId, title, badges: ranges }) => (
        <View key={degreeId} style={sheet.group}>
          <Text accessibilityRole="header" aria-level={2} style={sheet.groupTitle}>
            {title}
          </Text>
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={sheet.row}>
            {ranges.map((badge) => badge.display && <SingleBadge key={badge.badgeId} badge={badge} />)}
          </ScrollView>
        </View>
      ))}
      {grids.map(({ degreeId, title, badges: ranges }, place) => (
        <View key={degreeId} style={[sheet.group, place > 0 && sheet.nextGrid]}>
          <Text accessibilityRole="header" aria-level={2} style={sheet.groupTitle}>
            {title}
          </Text>
          <View style={sheet.grid}>
            {ranges.map((badge) => (
              <View key={badge.badgeId} style={sheet.cell}>
                <SingleBadge small badge={badge} />
              </View>
            ))}
          </View>
        </View>
      ))}
    </>
  );
}

function Points({ label, value }: { label: string; value: number }) {
  const sheet = badgesStyles.style;
  return (
    <View style={sheet.pointsColumn}>
      <Text style={sheet.pointsLabel}>{label}</Text>
      <View style={sheet.pointsBox}>
        <Text style={sheet.pointsNumber}>{value}</Text>
      </View>
    </View>
  );
}
