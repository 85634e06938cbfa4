/** The app's own navigator; made once, when this module loads. */
import { onboardingOptions } from '@/common/components/headers/OnboardingHeader';
import { mainStackOptions } from '@/common/components/headers/MainHeader';
import { lazily } from '@/common/components/page/lazily';
import { adminEntries, adminRights } from '@/common/components/menus/adminMenu';
import { MainDrawer } from '@/common/components/menus/MainDrawer';
import { MainFooter } from '@/common/components/tabBar/MainFooter';
import { idle } from '@/platform/system/idle';
import { ownLayer } from '@/platform/views/ownLayer';
import { store } from '@/src/app/store/store';
import { NavigationService } from '@/src/core/NavigationService';
import type { AppNavigationConfig } from '@/src/services/navigation/featureNavigation';
import { router } from '@/src/services/navigation/router';
import { arrived } from '@/src/services/navigation/uncoverApp';
import { buildNavigator, collectPaths, findScreen } from './buildNavigator';
import { createAppNavigation } from './createAppNavigation';
import { blackList } from './links';

const config: AppNavigationConfig = {
  mainStackOptions,
  onboardingOptions,
  /** Only those who have an admin menu can pull it out. */
  drawerOptions() {
    const state = store.getState();
    const rights = { canInvite: adminRights.canInvite(state), isBoGranted: adminRights.isBoGranted(state) };
    return {
      // It lies over every screen of the app, unseen.
      overlayStyle: ownLayer,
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

/** Fetches the code of a page that is about to open, while what stands around it is still being drawn. */
export const preloadPage = (path: string) => void findScreen(tree, router.screenOf(path) ?? '')?.preload?.();

/** Where a day goes on from the first page. */
const NEXT_SCREENS = ['chat', 'lessonCategories', 'library', 'lessonCategory', 'profile', 'calendar'];

/** Fetches the code of the pages that come next, one after the other while nothing else happens: they open at once then. */
export async function preloadNext() {
  await arrived;
  for (const name of NEXT_SCREENS) {
    await idle();
    await findScreen(tree, name)?.preload?.();
  }
}

export const AppNavigator = buildNavigator(tree);
