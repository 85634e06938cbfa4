/** The app's own navigator and push table; made once, when this module loads. */
import { onboardingOptions } from '@/common/components/headers/OnboardingHeader';
import { mainStackOptions } from '@/common/components/headers/MainHeader';
import { MainDrawer } from '@/common/components/menus/MainDrawer';
import { MainFooter } from '@/common/components/tabBar/MainFooter';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import { store } from '@/src/app/store/store';
import { NavigationService } from '@/src/core/NavigationService';
import type { AppNavigationConfig } from '@/src/services/navigation/featureNavigation';
import { buildNavigator, collectPaths } from './buildNavigator';
import { createAppNavigation } from './createAppNavigation';
import { createLinkConfig } from './linkConfig';
import { blackList } from './links';

const config: AppNavigationConfig = {
  mainStackOptions,
  onboardingOptions,
  /** Only those who have an admin menu can pull it out. */
  drawerOptions() {
    const state = store.getState();
    return { headerShown: false, swipeEnabled: grants.selectors.hasGrant(state, 'manageInvite') || me.selectors.isBoGranted(state) };
  },
  drawerComponent: MainDrawer,
  tabBarComponent: MainFooter,
  blackList,
};

const tree = createAppNavigation(config);
NavigationService.setPaths(collectPaths(tree));

export const linkConfig = createLinkConfig(config);

export const AppNavigator = buildNavigator(tree);
