/** Collects the routes, deep links and push notification redirects of all features. */
import { achievements } from '@/features/achievements/navigation';
import { ask } from '@/features/ask/navigation';
import { battle } from '@/features/battles/navigation';
import { calendar } from '@/features/calendar/navigation';
import { chat } from '@/features/chat/navigation';
import { content } from '@/features/content/navigation';
import { drafts } from '@/features/drafts/navigation';
import { invites } from '@/features/invites/navigation';
import { library } from '@/features/learning/library/navigation';
import { feed } from '@/features/feed/navigation';
import { learning } from '@/features/learning/navigation';
import { notes } from '@/features/notes/navigation';
import { notifications } from '@/features/notifications/navigation';
import { people } from '@/features/people/navigation';
import { profile } from '@/features/profile/navigation';
import type {
  AppNavigationConfig,
  FeatureNavigationModule,
  PushRedirects,
  RouteMap,
} from '@/src/services/navigation/featureNavigation';
import type { Router } from '@/src/services/navigation/router';

/** The features' routes are merged in this order: a later route replaces an earlier one of the same name. */
const features: readonly FeatureNavigationModule[] = [
  feed,
  people,
  chat,
  ask,
  learning,
  library,
  content,
  notes,
  drafts,
  profile,
  notifications,
  calendar,
  battle,
  achievements,
  invites,
];

const merge = <T extends object>(parts: readonly (T | undefined)[]): T => Object.assign({}, ...parts) as T;

/** The routes of the first tab's stack. */
export const appTabFull = (config: AppNavigationConfig): RouteMap =>
  merge(features.map((feature) => feature.appTab?.(config)));

/** The routes of all tabs except the first. */
export const appTabsFull = (config: AppNavigationConfig): RouteMap =>
  merge(features.map((feature) => feature.appTabs?.(config)));

/** The routes of the root stack, which open over the tabs. */
export const appStackFull = (config: AppNavigationConfig): RouteMap =>
  merge(features.map((feature) => feature.appStack?.(config)));

export function registerDeeplink(router: Router, config: Pick<AppNavigationConfig, 'blackList'>) {
  for (const feature of features) feature.registerDeeplink?.(router, config);
}

export const notificationRedirect = (config: Pick<AppNavigationConfig, 'blackList'>): PushRedirects =>
  merge(features.map((feature) => feature.notificationRedirect?.(config)));
