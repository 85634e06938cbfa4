import { ScrollView } from 'react-native';
import { Page } from '@/common/components/Page';
import { Badges, useBadges } from './Badges';
import { badgesStyles } from './badges.styles';

export default function BadgesScreen() {
  const { state, load } = useBadges();
  return (
    <Page state={state} onRetry={load}>
      <ScrollView contentContainerStyle={badgesStyles.style.page}>
        <Badges />
      </ScrollView>
    </Page>
  );
}
