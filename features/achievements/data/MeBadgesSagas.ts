import { put } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { LOAD_ME_BADGES } from './badges.graphql';
import { actions, LOADING_MY_BADGES } from './meBadges';

export class MeBadgesSagas {
  static requestMeBadges = withRequest(LOADING_MY_BADGES, {}, function* () {
    const result = yield* AuthService.getService().query(LOAD_ME_BADGES, {});
    if (result.ok) yield* put(actions.loadMeBadgesSuccess(result.data.me.trainings, result.data.me.lessonPts));
    return result;
  });

  static *loop(): Saga {
    yield* watch(latest(actions.requestMeBadges, MeBadgesSagas.requestMeBadges));
  }
}
