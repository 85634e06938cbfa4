import { PushNotificationEvent } from '@/features/notifications/data/PushNotificationEvent';
import { LINK_SCHEME } from '@/src/core/constants';
import type { AppNavigationConfig } from '@/src/services/navigation/featureNavigation';
import { router } from '@/src/services/navigation/router';
import { registerDeeplink } from './features';
import { createLinkConfig } from './linkConfig';

/** Features that are switched off. */
export const blackList: AppNavigationConfig['blackList'] = {};

/** Start-up goes to a link, or to the last page, before the first screen is drawn: the app's links, and where pushes lead, are known before it begins. */
export function registerLinks() {
  router.init(LINK_SCHEME);
  registerDeeplink(router, { blackList });
  PushNotificationEvent.setRedirects(createLinkConfig({ blackList }));
}
