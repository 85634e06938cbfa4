import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import * as badges from './badges';
import * as meBadges from './meBadges';

/** The badge catalogue. */
export function useBadges() {
  const dispatch = useAppDispatch();
  return {
    badges: useSelect(badges.selectors.badges),
    badgesFullyLoaded: useSelect(badges.selectors.badgesFullyLoaded),
    LoadBadges: () => dispatch(badges.actions.requestLoadBadges()),
  };
}

/** The signed-in user's points and badge scores. */
export function useMeBadges() {
  const dispatch = useAppDispatch();
  return {
    meBadges: useSelect(meBadges.selectors.meBadges),
    totalPts: useSelect(meBadges.selectors.totalPts),
    meBadgesFullyLoaded: useSelect(meBadges.selectors.meBadgesFullyLoaded),
    getMeBadges: () => dispatch(meBadges.actions.requestMeBadges()),
  };
}
