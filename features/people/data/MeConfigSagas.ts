import { fail, success } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { LOAD_ME_CONFIG } from './me.graphql';
import { actions, selectors } from './meConfig';

export class MeConfigSagas {
  /**
   * Loads the user's settings. Dispatches stored settings first, so that other sagas don't wait for the server. During
   * onboarding they do wait: the user may have completed it on another device.
   */
  static *loadConfig(request: ReturnType<typeof actions.requestLoadConfig>): Saga {
    const stored = yield* select(selectors.config);
    if (stored.isOnboard) yield* put(actions.loadConfigSuccess(stored));
    yield* MeConfigSagas.refresh(request);
  }

  private static refresh = withRequest('load user config', {}, function* () {
    const result = yield* AuthService.getService().query(LOAD_ME_CONFIG);
    const config = result.ok ? result.data.me.config : undefined;
    yield* put(config ? actions.loadConfigSuccess(config) : actions.loadConfigFail());
    if (!result.ok) return result;
    return config ? success(config) : fail('no configuration');
  });

  static *loop(): Saga {
    yield* watch(latest(actions.requestLoadConfig, MeConfigSagas.loadConfig));
  }
}
