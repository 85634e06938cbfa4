import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Notice } from './Notice';
import { Page } from './Page';

/** Stands in for a screen that could not be drawn, so that the user has a way on. */
export function ScreenFailure() {
  const { goBack } = useRouter();
  const canGoBack = NavigationService.getNavigator()?.canGoBack();
  return (
    <Page>
      <Notice icon="info" text="screen_failed" action={canGoBack ? { label: 'go_back', onPress: goBack } : undefined} />
    </Page>
  );
}
