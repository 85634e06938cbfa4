import * as auth from '@/features/auth/data/auth';
import { fail } from '@/src/core/callResult';
import { decodeJwt } from '@/src/core/jwt';
import { parseJson } from '@/src/core/parseJson';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { actions, REMOVE_ACCOUNT } from './me';
import { CHANGE_PASSWORD, LOAD_USER_ID, REMOVE_ME, UPDATE_LOGGED } from './me.graphql';

type PasswordRequest = ReturnType<typeof actions.requestChangePassword>;

/** Sagas for the signed-in user's id and account. */
export class Me {
  static *loadUserId(): Saga {
    const result = yield* AuthService.getService().query(LOAD_USER_ID);
    if (!result.ok) {
      yield* put(actions.loadUserIdFail(result.error));
      return;
    }
    const { userId, shortBio, boGranted } = result.data.me;
    yield* put(actions.loadUserIdSuccess(userId, shortBio, boGranted));
  }

  static removeUser = withRequest(REMOVE_ACCOUNT, {}, function* () {
    const result = yield* AuthService.getService().mutate(REMOVE_ME, {}, { isQuiet: true });
    Tracker.settings.remove('pop up delete my account');
    if (result.ok) yield* put(app.actions.logout('Delete Account'));
    // Without a response, the account may have been deleted all the same.
    return result.ok ? result : fail(result.retry ? 'account_unconfirmed' : 'account_still_there');
  });

  /** Changes the user's password. The server also needs the user's e-mail address, which is in the ID token. */
  static *requestChangePassword({ payload }: PasswordRequest): Saga {
    const { idToken } = yield* select(auth.selectors.token);
    const email = String(decodeJwt(idToken)?.email ?? '');
    const result = yield* AuthService.getService().mutate(CHANGE_PASSWORD, { email, ...payload }, { isQuiet: true });
    if (!result.ok) {
      // Without a response, the password may have changed all the same.
      const error = result.retry ? 'password_unconfirmed' : 'password_not_changed';
      yield* put(actions.ChangePasswordFail(error));
      return;
    }
    const { status, error } = parseJson<{ status?: unknown; error?: unknown }>(result.data.me.changePassword, {});
    const reason = typeof error === 'string' && error ? error : 'password_not_changed';
    yield* put(status ? actions.ChangePasswordSuccess() : actions.ChangePasswordFail(reason));
  }

  static *updateLogged(): Saga {
    yield* AuthService.getService().mutate(UPDATE_LOGGED, {}, { isQuiet: true });
  }

  static *loop(): Saga {
    yield* watch(
      // Load the user id right after sign-in, because new users may upload a photo during onboarding.
      latest([actions.requestloadUserId, auth.actions.loginSuccess], Me.loadUserId),
      queueBy(actions.requestRemoveAccount, () => '', Me.removeUser),
      queueBy(actions.requestChangePassword, () => '', Me.requestChangePassword),
      latest(actions.updateLogged, Me.updateLogged),
    );
  }
}
