/** Builds the app's navigator from the routes of all features. */
import { onboardingOptions } from '@/common/components/headers/OnboardingHeader';
import { mainStackOptions } from '@/common/components/headers/MainHeader';
import { lazily } from '@/common/components/page/lazily';
import { adminEntries, adminRights } from '@/common/components/menus/adminMenu';
import { MainDrawer } from '@/common/components/menus/MainDrawer';
import { MainFooter } from '@/common/components/tabBar/MainFooter';
import { idle } from '@/platform/system/idle';
import { compositingLayerStyle } from '@/platform/views/compositingLayerStyle';
import { store } from '@/src/app/store/store';
import { NavigationService } from '@/src/core/NavigationService';
import type { AppNavigationConfig } from '@/src/services/navigation/featureNavigation';
import { router } from '@/src/services/navigation/router';
import { startScreenShown } from '@/src/services/navigation/splashScreen';
import * as i18nState from '@/src/state/i18nState';
import { buildNavigator, collectPaths, findScreen } from './buildNavigator';
import { createAppNavigation } from './createAppNavigation';
import { blackList } from './links';

const config: AppNavigationConfig = {
  mainStackOptions,
  onboardingOptions,
  /** Only users who have an admin menu can swipe the drawer open. */
  drawerOptions() {
    const state = store.getState();
    const rights = { canInvite: adminRights.canInvite(state), isBoGranted: adminRights.isBoGranted(state) };
    return {
      // Keeps scrolling smooth: the drawer's overlay covers every screen, even while invisible.
      overlayStyle: compositingLayerStyle,
      overlayAccessibilityLabel: i18nState.selectors.translator(state)('close'),
      headerShown: false,
      swipeEnabled: adminEntries(rights).length > 0,
    };
  },
  drawerComponent: MainDrawer,
  tabBarComponent: MainFooter,
  blackList,
  chatMiniApps: blackList.battle
    ? []
    : [
        { slot: lazily(() => import('@/features/battles/BattleSlot'), { isPart: true }), permission: 'battles' },
        { slot: lazily(() => import('@/features/battles/PollSlot'), { isPart: true }), permission: 'polls' },
      ],
};

const tree = createAppNavigation(config);
NavigationService.setPaths(collectPaths(tree));

/** Preloads the code of the screen at a link path, while the navigators around it are still rendering. */
export const preloadScreen = (path: string) => void findScreen(tree, router.screenOf(path) ?? '')?.preload?.();

/** The screens that users most often open next after the app has started. */
const NEXT_SCREENS = ['chat', 'lessonCategories', 'library', 'lessonCategory', 'profile', 'calendar'];

/** Preloads the likely next screens one at a time while the app is idle, so that they open instantly. */
export async function preloadNext() {
  await startScreenShown;
  for (const name of NEXT_SCREENS) {
    await idle();
    await findScreen(tree, name)?.preload?.();
  }
}

export const AppNavigator = buildNavigator(tree);
