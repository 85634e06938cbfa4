/*
 * Plugs the feed into the app's navigation: its tab, its deep links and the target of its push
 * notification. With `blackList.flow` set, all three are left out together.
 */
import type {
  FeatureNavigationModule,
  PushPayload,
  PushRedirects,
  RouteMap,
} from '@/src/services/navigation/featureNavigation';
import { actions, toRoute } from '@/src/state/navigation';
import { HomeScreen } from './cardTemplates';

/** The deep link for a "new comment" push notification. */
function commentsPath({ additionalData = {} }: PushPayload): string {
  const { refId, refIds } = additionalData;
  // `refId` wins over the first of `refIds`. An id `a/b` gives `//comments/a%2Fb`, so its slash
  // does not split the path; without an id the link leads home.
  const id = refId || (Array.isArray(refIds) ? (refIds[0] as unknown) : undefined);
  return id ? `//comments/${encodeURIComponent(String(id))}` : '//home';
}

export const feed: FeatureNavigationModule = {
  appTab: ({ blackList, mainStackOptions }): RouteMap =>
    blackList.flow ? {} : { home: { screen: HomeScreen, navigationOptions: mainStackOptions } },

  registerDeeplink(router, { blackList }) {
    if (blackList.flow) return;
    router.addRoute('home', 'home', () => actions.navigate('home'));
    router.addRoute('comments', 'comments/:docId', ({ docId }) =>
      actions.navigateList([toRoute('comments', { docId })]),
    );
  },

  notificationRedirect: ({ blackList }): PushRedirects => (blackList.flow ? {} : { newComment: commentsPath }),
};
