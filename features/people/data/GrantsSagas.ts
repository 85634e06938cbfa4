import type { CallResult } from '@/src/core/callResult';
import { put } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { actions } from './grants';
import { LOAD_GRANTS } from './me.graphql';

export class GrantsSagas {
  /** Loads the user's permissions (grants). Keeps the current permissions if the request fails. */
  static *requestLoadGrants(): Saga<CallResult> {
    const result = yield* AuthService.getService().query(LOAD_GRANTS);
    if (result.ok)
      yield* put(
        actions.loadGrantsSuccess(
          Object.fromEntries(result.data.me.grants.app.map(({ name, isGranted }) => [name, isGranted])),
        ),
      );
    return result;
  }

  static *loop(): Saga {
    yield* watch(latest(actions.requestLoadGrants, withRequest('load grants', {}, GrantsSagas.requestLoadGrants)));
  }
}
