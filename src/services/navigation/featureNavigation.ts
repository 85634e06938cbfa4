import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import type { DrawerContentComponentProps, DrawerNavigationOptions } from '@react-navigation/drawer';
import type { ParamListBase } from '@react-navigation/native';
import type { StackNavigationOptions, StackNavigationProp } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import type { RouteName } from '@/src/core/routeNames';
import type { Router } from './router';

/** The props that the navigator passes to a screen. To navigate, use `useRouter`, which reaches any route by name. */
export type ScreenProps<Params extends object = Record<string, unknown>> = {
  route: { key: string; name: string; params?: Params };
  navigation: StackNavigationProp<ParamListBase>;
};

/** Any component, whatever its props. */
// oxlint-disable-next-line typescript/no-explicit-any
export type AnyComponent = ComponentType<any>;

/** A route's header options. Titles and labels are translation keys, which the header components translate. */
export type ScreenOptions = StackNavigationOptions | ((props: ScreenProps) => StackNavigationOptions);

/** A route: one screen or a nested stack. Without `navigationOptions`, the screen has to render its own header. */
export type RouteEntry = {
  navigationOptions?: ScreenOptions;
  params?: Record<string, unknown>;
  /** The parameter that says what the screen is about. Opened again for something else, the screen starts afresh. */
  subject?: string;
} & ({ screen: AnyComponent; stack?: undefined } | { stack: RouteMap; initialRouteName?: string; screen?: undefined });
/** Routes by name. Each name must also be listed in `src/core/routeNames.ts`. */
export type RouteMap = Readonly<Partial<Record<RouteName, RouteEntry>>>;

/** The payload of an opened push notification. */
export type PushPayload = { additionalData?: Readonly<Record<string, unknown>> };
/** Maps each push notification type to the link path to open, or to undefined if the payload has no target. */
export type PushRedirects = Readonly<Record<string, (payload: PushPayload) => string | undefined>>;

/** An extra button in the chat's message composer, which another feature provides, e.g. for sending a poll. */
export type ChatExtraOption = {
  /** The component that renders the extra button. */
  slot?: AnyComponent;
  /** The extra button shows only if the remote config's `chatMicroApps` contains this name, such as "polls". */
  permission: string;
  /** If true, the button shows only in chats that are about a document. */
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
  /** The header of the main screens: menu button, logo and the user's avatar. */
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

/** What a feature adds to the navigator. All members are optional. */
export type FeatureNavigationModule = {
  /** Routes in the first tab's stack. */
  appTab?(config: AppNavigationConfig): RouteMap;
  /** Tabs that the feature adds to the app's tab navigator. */
  appTabs?(config: AppNavigationConfig): RouteMap;
  /** Routes in the root stack, which open over the tabs. */
  appStack?(config: AppNavigationConfig): RouteMap;
  /** Registers the feature's deep links, e.g. `router.addRoute('event', 'event/:ocId', …)`. */
  registerDeeplink?(router: Router, config: Pick<AppNavigationConfig, 'blackList'>): void;
  notificationRedirect?(config: Pick<AppNavigationConfig, 'blackList'>): PushRedirects;
};
