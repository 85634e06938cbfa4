import { action, createReducer } from '@/src/core/slice';
import type { ResultOf } from '@/src/services/graphql';
import type { LOAD_ME_BADGES } from './badges.graphql';

type Training = ResultOf<typeof LOAD_ME_BADGES>['me']['trainings'][number];

/** The signed-in user's points and badge scores. */
export type MeBadgesState = {
  /** The user's total score for each badge, by badge id. The server may return several scores for one badge. */
  badgesById: Readonly<Record<string, number>>;
  totalPts: number;
  meBadgesFullyLoaded: boolean;
};

export const initialState: MeBadgesState = { badgesById: {}, totalPts: 0, meBadgesFullyLoaded: false };

export const LOADING_MY_BADGES = 'load my badges';

export const actions = {
  requestMeBadges: action('requestMeBadges'),
  loadMeBadgesSuccess: action('loadMeBadgesSuccess', (trainings: readonly Training[], totalPts: number | null) => ({
    trainings,
    totalPts,
  })),
};

function sumScores(trainings: readonly Training[]): MeBadgesState['badgesById'] {
  const scores: Record<string, number> = {};
  for (const { badges } of trainings)
    for (const { badgeId, score } of badges) scores[badgeId] = (scores[badgeId] ?? 0) + score;
  return scores;
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadMeBadgesSuccess, (_state, { trainings, totalPts }) => ({
    badgesById: sumScores(trainings),
    totalPts: totalPts ?? 0,
    meBadgesFullyLoaded: true,
  }));
});

type Root = { meBadges: MeBadgesState };

export const selectors = {
  meBadges: (state: Root) => state.meBadges,
  totalPts: (state: Root) => state.meBadges.totalPts,
  meBadgesFullyLoaded: (state: Root) => state.meBadges.meBadgesFullyLoaded,
};
