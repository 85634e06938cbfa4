import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import type { DrawerContentComponentProps, DrawerNavigationOptions } from '@react-navigation/drawer';
import type { ParamListBase } from '@react-navigation/native';
import type { StackNavigationOptions, StackNavigationProp } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import type { Router } from './router';

/** What the navigator gives a screen. To go elsewhere, screens use `useRouter`: it reaches every route by its name. */
export type ScreenProps<Params extends object = Record<string, unknown>> = {
  route: { key: string; name: string; params?: Params };
  navigation: StackNavigationProp<ParamListBase>;
};

/** A component whose properties only the one who draws it knows. */
// oxlint-disable-next-line typescript/no-explicit-any
export type AnyComponent = ComponentType<any>;

/** Plain values and components; the components translate and read the route's parameters themselves. */
export type ScreenOptions = StackNavigationOptions | ((props: ScreenProps) => StackNavigationOptions);

/**
 * A route: one screen, or a stack of further routes that starts on its first. Route names are unique in the whole
 * app, so that a name alone leads there. Without `navigationOptions` the navigator draws no header: most screens draw theirs
 * with `Page`.
 */
export type RouteEntry = { navigationOptions?: ScreenOptions; params?: Record<string, unknown> } & (
  | { screen: AnyComponent; stack?: undefined }
  | { stack: RouteMap; initialRouteName?: string; screen?: undefined }
);
export type RouteMap = Readonly<Record<string, RouteEntry>>;

/** The payload of an opened push. */
export type PushPayload = { additionalData?: Readonly<Record<string, unknown>> };
/** By push type, the router path to open; nothing when the push does not say what it is about. */
export type PushRedirects = Readonly<Record<string, (payload: PushPayload) => string | undefined>>;

/** A mini-app that the composer offers beside its own. */
export type ChatExtraOption = {
  /** The tile in the tray. */
  slot?: AnyComponent;
  /** Offered only when the remote configuration's `chatMicroApps` names it. */
  permission: string;
  /** Offered only in conversations about something. */
  refCondition?: boolean;
};

type FeatureKey =
  | 'flow'
  | 'bookmark'
  | 'profile'
  | 'learning'
  | 'insight'
  | 'codeGenerator'
  | 'notes'
  | 'chat'
  | 'calendar'
  | 'battle'
  | 'commonRedirect';

export type AppNavigationConfig = {
  /** The header of the main screens: menu, logo, the user's picture. */
  mainStackOptions: ScreenOptions;
  onboardingOptions: ScreenOptions;
  drawerOptions: () => DrawerNavigationOptions;
  drawerComponent: ComponentType<Pick<DrawerContentComponentProps, 'navigation' | 'state'>>;
  tabBarComponent: ComponentType<Pick<BottomTabBarProps, 'state' | 'insets' | 'navigation'>>;
  /** Features that are switched off. */
  blackList: Readonly<Partial<Record<FeatureKey, boolean>>>;
  usersProfileScreen?: AnyComponent;
  eventScreen?: AnyComponent;
  editEventScreen?: AnyComponent;
  chatMiniApps?: readonly ChatExtraOption[];
};

/** What a feature adds to the navigator; each is left out when there is nothing to add. */
export type FeatureNavigationModule = {
  /** Routes in the stack behind the first tab. */
  appTab?(config: AppNavigationConfig): RouteMap;
  /** Tabs of its own. */
  appTabs?(config: AppNavigationConfig): RouteMap;
  /** Routes above the tabs. */
  appStack?(config: AppNavigationConfig): RouteMap;
  /** Links to its screens: `router.addRoute('event', 'event/:ocId', (params) => actions.navigate('event', params))`. */
  registerDeeplink?(router: Router, config: Pick<AppNavigationConfig, 'blackList'>): void;
  notificationRedirect?(config: Pick<AppNavigationConfig, 'blackList'>): PushRedirects;
};
