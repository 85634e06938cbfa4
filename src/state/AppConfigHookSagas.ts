import * as auth from '@/features/auth/data/auth';
import { put, select } from '@/src/core/tasks/effects';
import { latest, type Steps, watch } from '@/src/core/tasks/watch';
import * as appConfig from './appConfig';

const selectRoles = auth.createJwtRolesSelector();

/** Videos are for administrators, whatever the remote configuration says. */
export class AppConfigHookSagas {
  static *setAppConfigTrainer(): Steps {
    const { idToken } = yield* select(auth.selectors.token);
    if (!idToken) return;
    const allowVideos = (yield* select(selectRoles)).includes('admin');
    yield* put(appConfig.actions.requestUpdateAppConfig({ allowVideos }));
  }

  static *loop(): Steps {
    yield* watch(
      latest(appConfig.actions.requestLoadAppConfigSuccess, AppConfigHookSagas.setAppConfigTrainer),
      latest(auth.actions.loginSuccess, AppConfigHookSagas.setAppConfigTrainer),
    );
  }
}
