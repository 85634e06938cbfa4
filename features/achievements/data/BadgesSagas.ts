import { fail, NOT_FOUND } from '@/src/core/callResult';
import { put } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { actions, badgeRequest, LOADING_BADGES } from './badges';
import { BADGE_DETAIL, LOAD_BADGES } from './badges.graphql';

export class BadgesSagas {
  static requestLoadBadges = withRequest(LOADING_BADGES, {}, function* () {
    const result = yield* AuthService.getService().query(LOAD_BADGES, {});
    if (result.ok) yield* put(actions.LoadBadgesSuccess(result.data.badges));
    return result;
  });

  /** Loads a badge with its lessons, even if it is cached: the lessons that count towards it may have changed. */
  static requestBadgeDetail = withRequest<ReturnType<typeof actions.requestBadgeDetail>>(
    ({ payload }) => badgeRequest(payload.badgeId),
    {},
    function* ({ payload: { badgeId } }) {
      const result = yield* AuthService.getService().query(BADGE_DETAIL, { badgeId });
      if (!result.ok) return result;
      const [badge, ...others] = result.data.badges;
      if (!badge || others.length > 0) return fail(NOT_FOUND);
      yield* put(actions.loadBadgeDetailSuccess(badge));
      return result;
    },
  );

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLoadBadges, BadgesSagas.requestLoadBadges),
      latestBy(actions.requestBadgeDetail, ({ payload }) => payload.badgeId, BadgesSagas.requestBadgeDetail),
    );
  }
}
