import { put } from '@/src/core/tasks/effects';
import { latest, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import { actions } from './grants';
import { LOAD_GRANTS } from './me.graphql';

export class GrantsSagas {
  /** When that fails the grants stay as they were. */
  static *requestLoadGrants(): Steps {
    const result = yield* AuthService.getService().query(LOAD_GRANTS);
    if (!result.ok) return;
    yield* put(actions.loadGrantsSuccess(Object.fromEntries(result.data.me.grants.app.map(({ name, isGranted }) => [name, isGranted]))));
  }

  static *loop(): Steps {
    yield* watch(latest(actions.requestLoadGrants, GrantsSagas.requestLoadGrants));
  }
}
