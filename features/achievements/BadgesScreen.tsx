import { useEffect, useEffectEvent } from 'react';
import { ScrollView } from 'react-native';
import { useMeProfile } from '@/common/components/menus/useMeProfile';
import { Page } from '@/common/components/page/Page';
import { Badges, useBadgesLoad } from './Badges';
import { badgesStyles } from './badges.styles';

export default function BadgesScreen() {
  const { state, load } = useBadgesLoad();
  const { getProfile } = useMeProfile();
  const refreshProfile = useEffectEvent(getProfile);
  useEffect(() => refreshProfile(), []);
  return (
    <Page state={state} onRetry={load}>
      <ScrollView contentContainerStyle={badgesStyles.style.page}>
        <Badges />
      </ScrollView>
    </Page>
  );
}
