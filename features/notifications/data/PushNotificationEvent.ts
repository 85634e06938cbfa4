import type { PushData } from '@/platform/system/push.types';
import type { PushRedirects } from '@/src/services/navigation/featureNavigation';

/** Maps the types of push notifications to router paths. Features add their types before the app starts. */
export class PushNotificationEvent {
  private static redirects: PushRedirects = {};

  static setRedirects(redirects: PushRedirects) {
    PushNotificationEvent.redirects = redirects;
  }

  /** The router path that a push notification opens, or undefined if its type is missing or unknown. */
  static pathOf(additionalData: PushData): string | undefined {
    const { notificationType } = additionalData;
    if (typeof notificationType !== 'string' || !Object.hasOwn(PushNotificationEvent.redirects, notificationType))
      return undefined;
    return PushNotificationEvent.redirects[notificationType]!({ additionalData });
  }
}
