import { ScrollView } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { Page } from '@/common/components/Page';
import { Badges, useBadges } from './Badges';
import { badgesStyles } from './badges.styles';

export default function BadgesScreen() {
  const t = useLocalize();
  const { state, load } = useBadges();
  return (
    <Page title={t('badges')} state={state} onRetry={load}>
      <ScrollView contentContainerStyle={badgesStyles.style.page}>
        <Badges />
      </ScrollView>
    </Page>
  );
}
