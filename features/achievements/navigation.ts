import { StackHeaderBar } from '@/common/components/headers/StackHeader';
import { lazily } from '@/common/components/page/lazily';
import type { FeatureNavigationModule, RouteMap } from '@/src/services/navigation/featureNavigation';

export const achievements: FeatureNavigationModule = {
  appStack: ({ blackList }): RouteMap => ({
    ...(blackList.profile
      ? {}
      : {
          badgesScreen: { screen: lazily(() => import('./BadgesScreen'), { title: 'badges' }) },
          badgeDetail: { screen: lazily(() => import('./BadgeDetailScreen'), { header: StackHeaderBar }) },
          gameProgress: { screen: lazily(() => import('./GameProgressScreen'), { title: 'game_progress' }) },
          globalGameScreen: { screen: lazily(() => import('./GlobalGameProgressScreen')) },
        }),
    ...(blackList.bookmark
      ? {}
      : { bookmark: { screen: lazily(() => import('./BookmarkScreen'), { title: 'bookmark' }) } }),
  }),
};
