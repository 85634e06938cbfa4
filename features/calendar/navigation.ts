import { lazily } from '@/common/components/lazily';
import type { AppNavigationConfig, FeatureNavigationModule, PushPayload, PushRedirects, RouteMap } from '@/src/services/navigation/featureNavigation';
import { actions, toRoute } from '@/src/state/navigation';

const isOff = ({ blackList }: Pick<AppNavigationConfig, 'blackList'>) => Boolean(blackList.calendar);

/** The event that a push invites to, or the calendar. */
function eventPath({ additionalData: { ocId, ocIds } = {} }: PushPayload): string {
  const id = ocId ?? (Array.isArray(ocIds) ? (ocIds[0] as unknown) : undefined);
  return id ? `//event/${encodeURIComponent(String(id))}` : '//event';
}

/** A swipe would leave a form without a word. */
const FORM = { headerShown: false, gestureEnabled: false };

export const calendar: FeatureNavigationModule = {
  appTab: (config): RouteMap =>
    isOff(config)
      ? {}
      : {
          calendarStack: {
            stack: {
              calendar: { screen: lazily(() => import('./CalendarScreen'), { title: 'my_calendar' }) },
              searchEvent: { screen: lazily(() => import('./search/SearchEventScreen')) },
            },
          },
        },

  appStack: (config): RouteMap =>
    isOff(config)
      ? {}
      : {
          eventStack: {
            stack: {
              event: { screen: config.eventScreen ?? lazily(() => import('./event/EventScreen')) },
              editEvent: { screen: config.editEventScreen ?? lazily(() => import('./form/EditEventScreen')), navigationOptions: FORM },
            },
          },
          AttachmentListScreen: { screen: lazily(() => import('./attachments/AttachmentListScreen'), { title: 'documents' }) },
          ObjectCoreStack: {
            stack: { objectCore_create_no_header: { screen: lazily(() => import('./pages/ObjectCorePagesScreen')), navigationOptions: FORM } },
          },
        },

  registerDeeplink(router, config) {
    if (isOff(config)) return;
    router.addRoute('calendar', 'event', () => actions.navigateList([toRoute('calendar')]));
    router.addRoute('event', 'event/:ocId', (params) => actions.navigateList([toRoute('event', params)]));
  },

  notificationRedirect: (config): PushRedirects => (isOff(config) ? {} : { newEvent: eventPath }),
};
