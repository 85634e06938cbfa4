import { StackHeaderBar } from '@/common/components/headers/StackHeader';
import { ctaHeader } from '@/common/components/headers/stackHeaders';
import { lazily } from '@/common/components/page/lazily';
import type {
  AppNavigationConfig,
  FeatureNavigationModule,
  RouteEntry,
  RouteMap,
} from '@/src/services/navigation/featureNavigation';
import { actions, toRoute } from '@/src/state/navigation';
import type { PageRoute } from './data/objectSteps';
import { backOnlyHeader, filterHeader, hiddenHeader, searchFilterHeaderOptions } from './headers';

const isOff = ({ blackList }: Pick<AppNavigationConfig, 'blackList'>) => Boolean(blackList.calendar);

const pages = lazily(() => import('./pages/ObjectCorePagesScreen'));
const objectCorePages: Record<PageRoute, RouteEntry> = {
  objectCore_create_cta_header: { screen: pages, navigationOptions: ctaHeader('create', 'save') },
  objectCore_create_with_filter: { screen: pages, navigationOptions: filterHeader },
  objectCore_create_back_only: { screen: pages, navigationOptions: backOnlyHeader },
  objectCore_create_no_header: { screen: pages, navigationOptions: hiddenHeader },
};

export const calendar: FeatureNavigationModule = {
  appTab: (config): RouteMap =>
    isOff(config)
      ? {}
      : {
          calendarStack: {
            stack: {
              calendar: { screen: lazily(() => import('./CalendarScreen'), { title: 'my_calendar' }) },
              searchEvent: {
                screen: lazily(() => import('./search/SearchEventScreen')),
                navigationOptions: searchFilterHeaderOptions,
              },
            },
          },
        },

  appStack: (config): RouteMap => ({
    ObjectCoreStack: { stack: objectCorePages },
    ...(isOff(config)
      ? {}
      : {
          eventStack: {
            stack: {
              event: { screen: config.eventScreen ?? lazily(() => import('./event/EventScreen')) },
              editEvent: {
                screen: config.editEventScreen ?? lazily(() => import('./form/EditEventScreen')),
                navigationOptions: hiddenHeader,
                subject: 'ocId',
              },
            },
          },
          AttachmentListScreen: {
            screen: lazily(() => import('./attachments/AttachmentListScreen'), {
              title: 'documents',
              header: StackHeaderBar,
            }),
          },
        }),
  }),

  registerDeeplink(router, config) {
    if (isOff(config)) return;
    router.addRoute('calendar', 'event', () => actions.navigateList([toRoute('calendar')]));
    router.addRoute('event', 'event/:ocId', (params) => actions.navigateList([toRoute('event', params)]));
  },
};
