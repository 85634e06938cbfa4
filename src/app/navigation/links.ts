import { PushNotificationEvent } from '@/features/notifications/data/PushNotificationEvent';
import { LINK_SCHEME } from '@/src/core/constants';
import type { AppNavigationConfig } from '@/src/services/navigation/featureNavigation';
import { router } from '@/src/services/navigation/router';
import { registerDeeplink } from './features';
import { createLinkConfig } from './linkConfig';

/** Features that are switched off. */
export const blackList: AppNavigationConfig['blackList'] = {};

/**
 * Registers deep links and push notification redirects. Must run before start-up, which uses the deep links to choose
 * the first screen.
 */
export function registerLinks() {
  router.init(LINK_SCHEME);
  registerDeeplink(router, { blackList });
  PushNotificationEvent.setRedirects(createLinkConfig({ blackList }));
}
