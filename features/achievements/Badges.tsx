import { useEffect, useEffectEvent } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { PageView } from '@/common/components/page/PageView';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import * as meProfile from '@/features/people/data/meProfile';
import * as app from '@/src/state/app';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { badgesStyles } from './badges.styles';
import { LOADING_BADGES } from './data/badges';
import { groupBadges } from './data/groupBadges';
import { LOADING_MY_BADGES } from './data/meBadges';
import { useBadges, useMeBadges } from './data/useBadges';
import { SingleBadge } from './SingleBadge';

/** Loads the badges and the user's scores whenever the screen gains focus, so that a just-finished lesson counts. */
export function useBadgesLoad(): { load: () => void; state: app.ListState } {
  const { badgesFullyLoaded, LoadBadges } = useBadges();
  const { meBadgesFullyLoaded, getMeBadges } = useMeBadges();
  const isScreenFocused = useIsScreenFocused();
  function load() {
    LoadBadges();
    getMeBadges();
  }
  const loadOnFocus = useEffectEvent(load);
  useEffect(() => {
    if (isScreenFocused) loadOnFocus();
  }, [isScreenFocused]);

  const areLoaded = [badgesFullyLoaded, meBadgesFullyLoaded];
  const loads = [
    useSelect(app.selectors.listState, LOADING_BADGES, true),
    useSelect(app.selectors.listState, LOADING_MY_BADGES, true),
  ];
  const missing = loads.filter((_state, index) => !areLoaded[index]);
  return {
    load,
    state: missing.find((state) => state === 'failed') ?? missing.find((state) => state === 'loading') ?? 'complete',
  };
}

/** The user's points, and the badges grouped by course. */
export function Badges() {
  const t = useLocalize();
  const { badges: catalogue } = useBadges();
  const { meBadges, totalPts } = useMeBadges();
  const scores = meBadges.badgesById;
  const { loyaltyPoints } = useSelect(meProfile.selectors.profile);
  const description = t('badges_description');
  const grids = groupBadges(catalogue, 'internalSimpleRange', scores).filter(({ badges: ranges }) =>
    ranges.some(({ display }) => display),
  );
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
