import { lazily } from '@/common/components/page/lazily';
import type {
  AppNavigationConfig,
  FeatureNavigationModule,
  RouteMap,
} from '@/src/services/navigation/featureNavigation';
import { actions, toRoute } from '@/src/state/navigation';

const isOff = ({ blackList }: Pick<AppNavigationConfig, 'blackList'>) => Boolean(blackList.profile);

export const profile: FeatureNavigationModule = {
  appStack: (config): RouteMap =>
    isOff(config)
      ? {}
      : {
          userProfile: {
            screen: config.usersProfileScreen ?? lazily(() => import('./UserProfileScreen'), { title: 'profile' }),
          },
          profile: { screen: lazily(() => import('./ProfileScreen'), { title: 'myProfile' }) },
          profileTags: { screen: lazily(() => import('./ProfileTagsScreen')) },
          settings: { screen: lazily(() => import('./SettingsScreen'), { title: 'settings' }) },
          settingsDetails: { screen: lazily(() => import('./SettingsDetailsScreen')) },
        },

  registerDeeplink(router, config) {
    if (isOff(config)) return;
    router.addRoute('userProfile', 'userProfile/:userId', (params) =>
      actions.navigateList([toRoute('userProfile', params)]),
    );
    router.addRoute('profile', 'profile', () => actions.navigate('profile'));
    router.addRoute('settings', 'settings', () => actions.navigate('settings'));
  },
};
