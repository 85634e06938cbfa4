import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { onboardingStack } from '@/features/auth/navigation';
import type { AppNavigationConfig, RouteMap } from '@/src/services/navigation/featureNavigation';
import StartScreen from '@/src/app/boot/StartScreen';
import type { Branch } from './buildNavigator';
import { appStackFull, appTabFull, appTabsFull } from './features';

type CreateRoutes = (config: AppNavigationConfig) => RouteMap;

/** Builds the app's navigator tree. A tab, drawer or stack without routes is left out. */
export function createAppNavigation(
  config: AppNavigationConfig,
  addonStack?: CreateRoutes,
  addonTab?: CreateRoutes,
  initialRouteName = 'home',
): Branch {
  const flowStack: Branch = {
    navigator: 'stack',
    routes: { ...appTabFull(config), ...addonTab?.(config) },
    initialRouteName,
  };
  const appTab: Branch = {
    navigator: 'tabs',
    routes: { flowStack, ...appTabsFull(config) },
    initialRouteName: 'flowStack',
    props: {
      tabBar: (props: BottomTabBarProps) => <config.tabBarComponent {...props} />,
      screenOptions: { headerShown: false },
    },
  };
  const appDrawer: Branch = {
    navigator: 'drawer',
    routes: { appTab },
    props: {
      drawerContent: (props: DrawerContentComponentProps) => <config.drawerComponent {...props} />,
      screenOptions: config.drawerOptions,
    },
  };
  const appStack: Branch = {
    navigator: 'stack',
    routes: { appDrawer, ...appStackFull(config), ...addonStack?.(config) },
  };
  return {
    navigator: 'switch',
    routes: { loading: { screen: StartScreen }, onboardingStack: onboardingStack(config), appStack },
  };
}
