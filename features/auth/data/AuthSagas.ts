import * as me from '@/features/people/data/me';
import * as meConfig from '@/features/people/data/meConfig';
import * as meProfile from '@/features/people/data/meProfile';
import { userLoads } from '@/features/people/data/userLoads';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { decodeJwt } from '@/src/core/jwt';
import { call, cancel, delay, fork, put, race, select, take } from '@/src/core/sagas/effects';
import { allSucceed, ask, withRequest } from '@/src/core/sagas/requests';
import { every, latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import { save } from '@/src/state/changes';
import * as network from '@/src/state/network';
import * as auth from './auth';
import { userRoles } from './authChanges';
import { checkAutoLogout } from './autoLogout';
import { forceLogout } from './forceLogout';
import { createIdentityProvider, type IdentityProvider, type ProviderFailure, UNREACHABLE } from './identityProvider';

const { actions, selectors } = auth;
type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** A token is refreshed this long before it expires. */
const REFRESH_MARGIN_MS = 10_000;
const POLL_INTERVAL_MS = 1000;

/** Wraps a sign-in saga: clears the last error and sets `fetching` while the saga runs. */
export const withAuthAttempt = <A>(saga: (action: A) => Saga<unknown>) =>
  function* (action: A): Saga {
    yield* put(actions.resetError());
    yield* put(actions.setFetching(true));
    try {
      yield* saga(action);
    } finally {
      yield* put(actions.setFetching(false));
    }
  };

/** Sagas for sign-in, sign-up and token refresh. */
export class AuthSagas {
  private static provider: IdentityProvider | undefined;
  /** E-mail address of an interrupted sign-up, whose account may already exist. */
  private static unfinishedSignUp: string | undefined;

  static *getAuth0(): Saga<IdentityProvider> {
    AuthSagas.provider ??= createIdentityProvider(yield* select(selectors.authConfig));
    return AuthSagas.provider;
  }

  static *login(action: Request<'requestLogin'>): Saga {
    yield* withRequest('login', { lockUI: true }, AuthSagas.signIn)(action);
    if (yield* select(selectors.logged)) yield* AuthSagas.addMissingEmail();
  }

  private static *signIn({ payload: { params } }: Request<'requestLogin'>): Saga<CallResult> {
    const result = yield* AuthSagas.fetchToken(params);
    if (result.ok) yield* put(actions.loginSuccess());
    return result;
  }

  /** Signs in at the identity provider and stores the tokens. `realm` is the user directory, if not the default. */
  static *fetchToken({ email, password }: auth.Credentials, realm?: string): Saga<CallResult> {
    const provider = yield* AuthSagas.getAuth0();
    const response = yield* call(provider.signIn, email, password, realm);
    if (!response.ok) {
      yield* put(actions.loginFail(response.error));
      return fail('Error');
    }
    yield* ask(actions.requestChangeToken(response.data), [actions.changeTokenSuccess]);
    return success(undefined);
  }

  /** Copies the account's e-mail address into a profile that has none. A failure does not undo the sign-in. */
  private static *addMissingEmail(): Saga {
    yield* allSucceed(userLoads.profile);
    const profile = yield* select(meProfile.selectors.profile);
    if (profile.mail) return;
    const provider = yield* AuthSagas.getAuth0();
    const { accessToken } = yield* select(selectors.token);
    const user = yield* call(provider.userInfo, accessToken);
    if (user.ok && user.data.email) yield* put(meProfile.actions.requestUpdateProfile({ mail: user.data.email }));
  }

  static *createUser({ payload: { params } }: Request<'requestCreateUser'>): Saga<CallResult> {
    const provider = yield* AuthSagas.getAuth0();
    const response = yield* call(provider.signUp, params.email, params.password);
    if (!response.ok && !AuthSagas.isOwnAccount(params.email, response)) {
      if (response.error === UNREACHABLE) AuthSagas.unfinishedSignUp = params.email;
      yield* put(actions.createUserFail(response.error));
      return response;
    }
    AuthSagas.unfinishedSignUp = params.email;
    const [outcome] = yield* ask(actions.requestLogin(params), [[actions.loginSuccess, actions.loginFail]]);
    if (!actions.loginFail.match(outcome)) return success(undefined);
    const { errorMessage } = outcome.payload;
    // Neither sign-up nor sign-in worked: the address has an account with another password. Show the sign-up error.
    if (!response.ok && errorMessage !== UNREACHABLE) yield* put(actions.createUserFail(response.error));
    return fail(errorMessage);
  }

  /** Whether sign-up failed only because this user's earlier, interrupted sign-up has created the account. */
  private static isOwnAccount(email: string, { error }: ProviderFailure): boolean {
    return AuthSagas.unfinishedSignUp === email && ['user_exists', 'invalid_signup'].includes(error);
  }

  static *resetPassword({ payload: { email } }: Request<'resetPassword'>): Saga<CallResult> {
    const provider = yield* AuthSagas.getAuth0();
    const response = yield* call(provider.sendPasswordMail, email);
    if (response.ok || response.error !== UNREACHABLE) {
      yield* put(actions.setMailSent(response.ok));
      return response;
    }
    yield* put(actions.resetPasswordFail(response.error));
    return response;
  }

  static *changeToken({ payload: token }: Request<'requestChangeToken'>): Saga {
    const { exp, iat } = decodeJwt(token.idToken) ?? {};
    const lifetime = (Number(exp) - Number(iat)) * 1000;
    yield* put(actions.changeTokenSuccess({ ...token, expireAt: Date.now() + lifetime }));
    AuthService.getService().reconnectObservers();
  }

  /** Refreshes the token and returns whether that succeeded. Logs out if the provider rejects the refresh token. */
  static *callRefreshToken(): Saga<boolean> {
    const provider = yield* AuthSagas.getAuth0();
    const { refreshToken } = yield* select(selectors.token);
    const forced = yield* fork(function* () {
      yield* take(actions.forceExpire);
    });
    const response = yield* call(provider.refresh, refreshToken);
    const isOutdated = !forced.isRunning();
    yield* cancel(forced);
    const current = yield* select(selectors.token);
    if (current.refreshToken !== refreshToken) return false;
    if (!response.ok) {
      if (response.isRejection) yield* forceLogout(auth.FORCED_LOGOUT.refreshRejected);
      return false;
    }
    if (response.data.idToken !== current.idToken)
      yield* ask(actions.requestChangeToken({ ...response.data, refreshToken }), [actions.changeTokenSuccess]);
    // The user's roles may have changed after the provider had issued this token.
    if (isOutdated) yield* put(actions.forceExpire());
    return true;
  }

  static *init(): Saga {
    if (yield* select(selectors.logged)) yield* put(actions.changeTokenSuccess(yield* select(selectors.token)));
    yield* AuthSagas.watchForRefresh();
  }

  private static *watchForRefresh(): Saga {
    while (true) {
      const { autoLogout } = yield* select(meConfig.selectors.config);
      if (autoLogout) yield* checkAutoLogout(autoLogout);
      const isRefreshing = yield* AuthSagas.isTokenExpiring();
      if (isRefreshing && (yield* AuthSagas.callRefreshToken())) {
        yield* put(me.actions.requestloadUserId());
        yield* put(actions.refreshTokenSuccess());
      }
      // Always pause after a refresh, or this loop never rests when the back end rejects every new token.
      if (isRefreshing) yield* delay(POLL_INTERVAL_MS);
      else yield* race({ tick: delay(POLL_INTERVAL_MS), forced: take(actions.forceExpire) });
    }
  }

  private static *isTokenExpiring(): Saga<boolean> {
    const { expireAt } = yield* select(selectors.token);
    return expireAt !== 0 && Date.now() > expireAt - REFRESH_MARGIN_MS;
  }

  /** Confirms a valid token with `checkTokenSuccess`. `watchForRefresh` refreshes a token that is about to expire. */
  static *checkToken(): Saga {
    const { expireAt } = yield* select(selectors.token);
    if (expireAt !== 0 && !(yield* AuthSagas.isTokenExpiring())) yield* put(actions.checkTokenSuccess());
  }

  /** Clears the sign-in error "identity provider unreachable" when the device is back online. */
  static *clearOfflineError(): Saga {
    if ((yield* select(selectors.errorMessage)) === UNREACHABLE) yield* put(actions.resetError());
  }

  /** Shows a "session ended" banner after a logout that the user did not ask for. */
  static *explainLogout({ payload: { reason } }: ReturnType<typeof app.actions.logout>): Saga {
    if (auth.isForcedLogout(reason))
      yield* put(app.actions.requestSetBannerConfig({ type: 'normal', text: 'session_ended' }));
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.init, AuthSagas.init),
      latest(actions.requestLogin, withAuthAttempt(AuthSagas.login)),
      latest(actions.requestChangeToken, AuthSagas.changeToken),
      every(actions.checkToken, AuthSagas.checkToken),
      every(actions.updateAuth0Roles, ({ payload }) => save(userRoles, payload)),
      latest(
        actions.requestCreateUser,
        withAuthAttempt(withRequest('create user', { lockUI: true }, AuthSagas.createUser)),
      ),
      latest(app.actions.logout, AuthSagas.explainLogout),
      latest(network.actions.networkIsOnline, AuthSagas.clearOfflineError),
      latest(
        actions.resetPassword,
        withAuthAttempt(withRequest('reset password', { lockUI: true }, AuthSagas.resetPassword)),
      ),
    );
  }
}
