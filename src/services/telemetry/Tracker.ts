import * as auth from '@/features/auth/data/auth';
import * as meTags from '@/features/people/data/meTags';
import { AppConstants } from '@/src/core/constants';
import * as appConfig from '@/src/state/appConfig';
import { appInsights } from './appInsights';

/** The usage event categories, and the numeric id sent for each. */
export const TRACKER_CATEGORIES = {
  onboarding: 1,
  flow: 2,
  calendar: 3,
  library: 4,
  chat: 5,
  profile: 6,
  settings: 7,
  ask: 8,
  learning: 9,
  insight: 10,
  objectCore: 11,
  other: 12,
  document: 13,
  battle: 14,
  menu: 15,
  menuAdmin: 16,
  error: 17,
} as const;

export const TRACKER_ACTIONS = {
  pageView: 1,
  click: 2,
  select: 3,
  submit: 4,
  fail: 5,
  success: 6,
  add: 7,
  create: 8,
  edit: 9,
  remove: 10,
  delete: 11,
  cancel: 12,
  search: 13,
  send: 14,
  like: 15,
  share: 16,
  read: 17,
  update: 18,
  save: 19,
  bookmark: 20,
} as const;

type Root = Parameters<typeof auth.selectors.logged>[0] &
  Parameters<typeof meTags.selectors.tagIds>[0] &
  Parameters<typeof appConfig.selectors.appConfig>[0];
type Report = (label: unknown, value?: unknown) => void;
type Actions<F> = Readonly<Record<keyof typeof TRACKER_ACTIONS, F>>;

const telemetry = { userId: 'notlogged', envName: '', isOptedOut: false };

/** Whether the user has the tag that means "don't track me". Also true until the user's tags are loaded. */
function hasOptedOut(state: Root): boolean {
  const { userDenyTracking } = appConfig.selectors.appConfig(state);
  const tagIds = meTags.selectors.tagIds(state);
  const isKnown = tagIds.length > 0 || meTags.selectors.isLoaded(state);
  return Boolean(userDenyTracking) && (!isKnown || tagIds.includes(String(userDenyTracking)));
}

let isOptedOut = () => false;

/** Drops the usage events of users who opted out. Screen views and performance events are always sent. */
export function attachTracker(getState: () => Root) {
  isOptedOut = () => {
    const state = getState();
    // Remember the choice: a logout removes it from the store, but the "log out" event is tracked after that.
    if (auth.selectors.logged(state)) telemetry.isOptedOut = hasOptedOut(state);
    return telemetry.isOptedOut;
  };
}

/** Tracks a usage event. Fire-and-forget: never throws. */
export function trackEvent(categoryId: number, actionId: number, label: unknown, value?: unknown) {
  if (isOptedOut()) return;
  appInsights.trackEvent('analyticsv4', {
    cId: categoryId,
    aId: actionId,
    version: AppConstants.APP_VERSION,
    l: label,
    v: value,
  });
}

const byAction = <F>(build: (actionId: number) => F) =>
  Object.fromEntries(Object.entries(TRACKER_ACTIONS).map(([name, actionId]) => [name, build(actionId)])) as Actions<F>;

const byCategory = Object.fromEntries(
  Object.entries(TRACKER_CATEGORIES).map(([name, categoryId]) => [
    name,
    byAction<Report>((actionId) => (label, value) => trackEvent(categoryId, actionId, label, value)),
  ]),
) as Readonly<Record<keyof typeof TRACKER_CATEGORIES, Actions<Report>>>;

/** Tracks usage events, e.g. `Tracker.chat.click('vocal')`. */
export const Tracker = {
  ...byCategory,
  /** For a category that has only a number, e.g. `Tracker.customCategory.select(101, 'selected filters')`. */
  customCategory: byAction(
    (actionId) =>
      (categoryId: number, ...report: Parameters<Report>) =>
        trackEvent(categoryId, actionId, ...report),
  ),
};

export function setUser(userId: string, envName: string) {
  if (userId !== telemetry.userId) telemetry.isOptedOut = false;
  Object.assign(telemetry, { userId, envName });
  appInsights.setAuthenticatedUserContext(userId);
}

export const getUserId = () => telemetry.userId;
export const getEnvName = () => telemetry.envName;
