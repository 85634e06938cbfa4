import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createDrawerNavigator, DrawerStatusContext } from '@react-navigation/drawer';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { type ComponentType, type ReactNode, useContext } from 'react';
import { ErrorBoundary } from '@/common/components/page/ErrorBoundary';
import { HeaderContext } from '@/common/components/page/Page';
import { ScreenFailure } from '@/common/components/page/ScreenFailure';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { ScreenFrame } from '@/platform/views/ScreenFrame';
import type { PathStep } from '@/src/core/NavigationService';
import type { AnyComponent, RouteEntry, RouteMap, ScreenProps } from '@/src/services/navigation/featureNavigation';
import { createSwitchNavigator } from './switchNavigator';

/** A node of the navigator tree: one navigator and its routes, each a screen, a stack or another such node. */
export type Branch = {
  navigator: 'switch' | 'drawer' | 'tabs' | 'stack';
  routes: Readonly<Record<string, RouteEntry | Branch>>;
  initialRouteName?: string;
  /** Extra props for the React Navigation navigator. */
  props?: object;
};

const factories = {
  switch: createSwitchNavigator,
  drawer: createDrawerNavigator,
  tabs: createBottomTabNavigator,
  stack: createStackNavigator,
};

const isBranch = (entry: RouteEntry | Branch): entry is Branch => 'navigator' in entry;
const stackOf = (routes: RouteMap, initialRouteName?: string): Branch => ({
  navigator: 'stack',
  routes,
  initialRouteName,
});
const branchOf = (entry: RouteEntry | Branch): Branch | undefined => {
  if (isBranch(entry)) return entry;
  return entry.stack && stackOf(entry.stack, entry.initialRouteName);
};

/** Leaves out navigators that have no screens because their feature is off. React Navigation cannot render them. */
function filled({ routes }: Branch): (readonly [string, RouteEntry | Branch])[] {
  return Object.entries(routes).filter(([, entry]) => {
    const branch = branchOf(entry);
    return !branch || filled(branch).length > 0;
  });
}

/** The screen that a navigator opens with. Its feature may be off: then it is the first of the others. */
function initialRouteOf(branch: Branch): string {
  const names = filled(branch).map(([name]) => name);
  return names.find((name) => name === branch.initialRouteName) ?? names[0]!;
}

/** A route without `navigationOptions` is shown without a header. */
const optionsOf = (entry: RouteEntry | Branch) => {
  const options = isBranch(entry) ? undefined : entry.navigationOptions;
  if (!options) return { headerShown: false };
  return typeof options === 'function'
    ? (props: ScreenProps) => ({ headerShown: true, ...options(props) })
    : { headerShown: true, ...options };
};

const stackOptions: StackNavigationOptions = { cardStyle: { flex: 1, backgroundColor: 'white' } };

/** Wraps every screen. `HeaderContext` tells loading and error views whether they need their own back button. */
const ScreenLayout = ({ hasHeader, children }: { hasHeader: boolean; children: ReactNode }) => {
  const isBelowHeader = useContext(HeaderContext) || hasHeader;
  const isBesideMenu = useContext(DrawerStatusContext) === 'open';
  const isScreenFocused = useIsScreenFocused() && !isBesideMenu;
  return (
    <HeaderContext value={isBelowHeader}>
      <ScreenFrame isScreenFocused={isScreenFocused}>
        <ErrorBoundary notice={<ScreenFailure />}>{children}</ErrorBoundary>
      </ScreenFrame>
    </HeaderContext>
  );
};
const screenLayout = ({ options, children }: { options: { headerShown?: boolean }; children: ReactNode }) => (
  <ScreenLayout hasHeader={options.headerShown ?? false}>{children}</ScreenLayout>
);

/** A route that is already open is reused for its next subject. Its screen's state belongs to the previous one. */
const keyedBy = (Screen: AnyComponent, subject: string): AnyComponent =>
  function KeyedScreen(props: ScreenProps) {
    return <Screen key={String(props.route.params?.[subject])} {...props} />;
  };

const screenOf = ({ screen, subject }: RouteEntry) => (screen && subject ? keyedBy(screen, subject) : screen);

/** Creates the component that renders a branch of the navigator tree. */
export function buildNavigator(branch: Branch): ComponentType {
  const { Navigator, Screen } = factories[branch.navigator]() as unknown as {
    Navigator: ComponentType<object>;
    Screen: ComponentType<object>;
  };
  const screens = filled(branch).map(([name, entry]) => {
    const inner = branchOf(entry);
    const component = inner ? buildNavigator(inner) : screenOf(entry as RouteEntry);
    const initialParams = isBranch(entry) ? undefined : entry.params;
    return <Screen key={name} {...{ name, component, initialParams, options: optionsOf(entry) }} />;
  });
  const initialRouteName = initialRouteOf(branch);
  const options = branch.navigator === 'stack' ? { screenOptions: stackOptions } : {};
  return () => <Navigator {...{ initialRouteName, screenLayout, ...options, ...branch.props }}>{screens}</Navigator>;
}

/** Finds a screen component by route name anywhere in the navigator tree. */
export function findScreen(branch: Branch, name: string): (AnyComponent & { preload?(): Promise<void> }) | undefined {
  for (const [key, entry] of Object.entries(branch.routes)) {
    const inner = branchOf(entry);
    const found = inner ? findScreen(inner, name) : key === name && (entry as RouteEntry).screen;
    if (found) return found;
  }
  return undefined;
}

/** Maps each route name to the path from the root navigator to that route. */
export function collectPaths(
  branch: Branch,
  before: readonly PathStep[] = [],
  isMain = true,
  paths = new Map<string, readonly PathStep[]>(),
) {
  for (const [name, entry] of filled(branch)) {
    const inner = branchOf(entry);
    const path = [...before, { name, isAbove: isMain, first: inner && initialRouteOf(inner) }];
    // A screen may have the same name as its stack. Navigating to that name then opens the stack.
    const isNamesake = before.at(-1)?.name === name;
    if (paths.has(name) && !isNamesake) throw new Error(`two routes are named "${name}"`);
    if (!isNamesake) paths.set(name, path);
    if (inner) collectPaths(inner, path, branch.navigator !== 'stack' || isBranch(entry), paths);
  }
  return paths;
}
