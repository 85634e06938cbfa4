/*
 * Adds the drafts screen to the app stack, with its module behind a dynamic import.
 */
import { lazily } from '@/common/components/page/lazily';
import type { FeatureNavigationModule } from '@/src/services/navigation/featureNavigation';

export const drafts: FeatureNavigationModule = {
  appStack: () => ({ UnpublishedContentStack: { screen: lazily(() => import('./DraftsScreen')) } }),
};
