import { action, createReducer } from '@/src/core/slice';
import type { ResultOf } from '@/src/services/graphql';
import type { BADGE_DETAIL, LOAD_BADGES } from './badges.graphql';

/** A badge. `score` is how many lessons the user must pass (with at least one point) to earn the badge. */
export type Badge = ResultOf<typeof LOAD_BADGES>['badges'][number];
/** A badge, with all lessons of the course that it belongs to. */
export type BadgeDetail = ResultOf<typeof BADGE_DETAIL>['badges'][number];

/** The badge catalogue. The user's own scores are in the `meBadges` slice. */
export type BadgesState = {
  /** All badges, in the order returned by the server. */
  badges: readonly Badge[];
  badgesFullyLoaded: boolean;
  /** Details of the badges that the user has opened. */
  badgesDetailById: Readonly<Record<string, BadgeDetail>>;
};

export const initialState: BadgesState = { badges: [], badgesFullyLoaded: false, badgesDetailById: {} };

/** Request names. Pass one to `app.selectors.listState` to get the request's loading state. */
export const LOADING_BADGES = 'load badges';
export const badgeRequest = (badgeId: string) => `load badge ${badgeId}`;

export const actions = {
  requestLoadBadges: action('requestLoadBadges'),
  LoadBadgesSuccess: action('loadBadgesSuccess', (badges: readonly Badge[]) => ({ badges })),
  requestBadgeDetail: action('requestBadgeDetail', (badgeId: string) => ({ badgeId })),
  loadBadgeDetailSuccess: action('loadBadgeDetailSuccess', (badge: BadgeDetail) => ({ badge })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.LoadBadgesSuccess, (state, { badges }) => ({ ...state, badges, badgesFullyLoaded: true }));
  on(actions.loadBadgeDetailSuccess, (state, { badge }) => ({
    ...state,
    badgesDetailById: { ...state.badgesDetailById, [badge.badgeId]: badge },
  }));
});

type Root = { badges: BadgesState };

export const selectors = {
  badges: (state: Root) => state.badges.badges,
  badgesFullyLoaded: (state: Root) => state.badges.badgesFullyLoaded,
  badgeDetail: (state: Root, badgeId: string): BadgeDetail | undefined => state.badges.badgesDetailById[badgeId],
};
