import { PushNotificationEvent } from '@/features/notifications/data/PushNotificationEvent';
import { LINK_SCHEME } from '@/src/core/constants';
import type { AppNavigationConfig } from '@/src/services/navigation/featureNavigation';
import { router } from '@/src/services/navigation/router';
import { registerDeeplink } from './features';
import { createLinkConfig } from './linkConfig';

/** Features that are switched off. */
export const blackList: AppNavigationConfig['blackList'] = {};

/** Registers the deep links and the targets of push notifications. Call it before start-up, which needs them. */
export function registerLinks() {
  router.init(LINK_SCHEME);
  registerDeeplink(router, { blackList });
  PushNotificationEvent.setRedirects(createLinkConfig({ blackList }));
}
