import type { PushData } from '@/platform/system/push.types';
import type { PushRedirects } from '@/src/services/navigation/featureNavigation';

/** Where opened pushes lead. The features say so, by the type of a push, before the app starts. */
export class PushNotificationEvent {
  private static redirects: PushRedirects = {};

  static setRedirects(redirects: PushRedirects) {
    PushNotificationEvent.redirects = redirects;
  }

  /** The router path that a push leads to; nothing for one that does not say what it is about. */
  static pathOf(additionalData: PushData): string | undefined {
    const { notificationType } = additionalData;
    if (typeof notificationType !== 'string' || !Object.hasOwn(PushNotificationEvent.redirects, notificationType))
      return undefined;
    return PushNotificationEvent.redirects[notificationType]!({ additionalData });
  }
}
