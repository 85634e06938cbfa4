/*
 * Puts the notifications screen on the app's stack, imported through `lazily`, and registers a
 * deeplink route that navigates to it by the same name.
 */
import { lazily } from '@/common/components/page/lazily';
import type { FeatureNavigationModule } from '@/src/services/navigation/featureNavigation';
import { actions } from '@/src/state/navigation';

export const notifications: FeatureNavigationModule = {
  appStack: () => ({
    notifications: { screen: lazily(() => import('./NotificationsScreen'), { title: 'notifications' }) },
  }),
  registerDeeplink: (router) =>
    router.addRoute('notifications', 'notifications', () => actions.navigate('notifications')),
};
