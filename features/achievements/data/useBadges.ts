import { useDispatch, useSelector } from 'react-redux';
import * as badges from './badges';
import * as meBadges from './meBadges';

/** The badge catalogue. */
export function useBadges() {
  const dispatch = useDispatch();
  return {
    badges: useSelector(badges.selectors.badges),
    badgesFullyLoaded: useSelector(badges.selectors.badgesFullyLoaded),
    LoadBadges: () => void dispatch(badges.actions.requestLoadBadges()),
  };
}

/** The signed-in user's points and badge scores. */
export function useMeBadges() {
  const dispatch = useDispatch();
  return {
    meBadges: useSelector(meBadges.selectors.meBadges),
    totalPts: useSelector(meBadges.selectors.totalPts),
    meBadgesFullyLoaded: useSelector(meBadges.selectors.meBadgesFullyLoaded),
    getMeBadges: () => void dispatch(meBadges.actions.requestMeBadges()),
  };
}
