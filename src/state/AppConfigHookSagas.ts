import * as auth from '@/features/auth/data/auth';
import { put, select } from '@/src/core/sagas/effects';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import * as appConfig from './appConfig';

const selectRoles = auth.createJwtRolesSelector();

/** Lets only administrators attach videos, by overriding the remote config's `allowVideos`. */
export class AppConfigHookSagas {
  static *setAppConfigTrainer(): Saga {
    const { idToken } = yield* select(auth.selectors.token);
    if (!idToken) return;
    const allowVideos = (yield* select(selectRoles)).includes('admin');
    yield* put(appConfig.actions.requestUpdateAppConfig({ allowVideos }));
  }

  static *loop(): Saga {
    yield* watch(
      latest(appConfig.actions.requestLoadAppConfigSuccess, AppConfigHookSagas.setAppConfigTrainer),
      latest(auth.actions.loginSuccess, AppConfigHookSagas.setAppConfigTrainer),
    );
  }
}
