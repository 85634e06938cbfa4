import * as me from '@/features/people/data/me';
import * as meConfig from '@/features/people/data/meConfig';
import * as meProfile from '@/features/people/data/meProfile';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { decodeJwt } from '@/src/core/jwt';
import { call, delay, put, race, select, take } from '@/src/core/sagas/effects';
import { ask, withRequest } from '@/src/core/sagas/requests';
import { every, latest, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import * as auth from './auth';
import { SET_ROLES } from './auth.graphql';
import { AUTO_LOGOUT, checkAutoLogout } from './autoLogout';
import { createIdentityProvider, type IdentityProvider, type ProviderFailure, UNREACHABLE } from './identityProvider';

const { actions, selectors } = auth;
type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** A token is renewed this many milliseconds before it ends. */
const RENEW_BEFORE_END = 10_000;
const TICK = 1000;
/** How often the roles of a user are sent before they are given up. */
const MOST_TRIES = 5;
/** The reason of a logout that the provider's refusal brings about. */
const REFUSED = 'Refresh token refused';
/** Whether a session has ended without its user wanting that, by the reason of the sign-out. */
export const isUnasked = (reason: string) =>
  [REFUSED, AUTO_LOGOUT, 'Authentication error'].some((known) => reason.startsWith(known));

/** What the user starts on a sign-in screen: the last error goes, and the buttons wait until the task has ended. */
export const attempt = <A>(task: (action: A) => Saga<unknown>) =>
  function* (action: A): Saga {
    yield* put(actions.resetError());
    yield* put(actions.setFetching(true));
    try {
      yield* task(action);
    } finally {
      yield* put(actions.setFetching(false));
    }
  };

/** A missing network is told at once, wherever the user is. */
function* tellWhenUnreachable({ error }: ProviderFailure): Saga {
  if (error === UNREACHABLE)
    yield* put(app.actions.requestSetBannerConfig({ type: 'normal', text: network.NO_INTERNET }));
}

/** Everything that touches the sign-in provider, but for the partner's sign-in. */
export class AuthSagas {
  private static provider: IdentityProvider | undefined;
  /** Whose account may exist although the sign-up did not come to its end. */
  private static unfinishedSignUp: string | undefined;

  static *getAuth0(): Saga<IdentityProvider> {
    AuthSagas.provider ??= createIdentityProvider(yield* select(selectors.authConfig));
    return AuthSagas.provider;
  }

  static *login(action: Request<'requestLogin'>): Saga {
    yield* withRequest('login', { lockUI: true }, AuthSagas.signIn)(action);
    if (yield* select(selectors.logged)) yield* AuthSagas.completeMail();
  }

  private static *signIn({ payload: { params } }: Request<'requestLogin'>): Saga<CallResult> {
    const result = yield* AuthSagas.enter(params);
    if (result.ok) yield* put(actions.loginSuccess());
    return result;
  }

  /** Gets and stores a token, from another realm than the app's own when one is named. */
  static *enter({ email, password }: auth.Credentials, realm?: string): Saga<CallResult> {
    const provider = yield* AuthSagas.getAuth0();
    const answer = yield* call(provider.signIn, email, password, realm);
    if (!answer.ok) {
      yield* tellWhenUnreachable(answer);
      yield* put(actions.loginFail(answer.error));
      return fail('Error');
    }
    yield* ask(actions.requestChangeToken(answer.data), [actions.changeTokenSuccess]);
    return success(undefined);
  }

  /** A profile without an address gets the one of the account. The sign-in stands, whatever becomes of this. */
  private static *completeMail(): Saga {
    yield* ask(meProfile.actions.requestLoadProfile(), [
      [meProfile.actions.loadProfileSuccess, meProfile.actions.loadProfileFail],
    ]);
    const profile = yield* select(meProfile.selectors.profile);
    if (profile.mail) return;
    const provider = yield* AuthSagas.getAuth0();
    const { accessToken } = yield* select(selectors.token);
    const user = yield* call(provider.userInfo, accessToken);
    if (user.ok && user.data.email) yield* put(meProfile.actions.requestUpdateProfile({ mail: user.data.email }));
  }

  static *createUser({ payload: { params } }: Request<'requestCreateUser'>): Saga<CallResult> {
    const provider = yield* AuthSagas.getAuth0();
    const answer = yield* call(provider.signUp, params.email, params.password);
    if (!answer.ok && !AuthSagas.isOwnAccount(params.email, answer)) {
      if (answer.error === UNREACHABLE) AuthSagas.unfinishedSignUp = params.email;
      yield* tellWhenUnreachable(answer);
      yield* put(actions.createUserFail(answer.error));
      return answer;
    }
    AuthSagas.unfinishedSignUp = params.email;
    const [outcome] = yield* ask(actions.requestLogin(params), [[actions.loginSuccess, actions.loginFail]]);
    if (!actions.loginFail.match(outcome)) return success(undefined);
    const { errorMessage } = outcome.payload;
    // With another password than the first time it is an account that exists, and the sign-up step can say that.
    if (!answer.ok && errorMessage !== UNREACHABLE) yield* put(actions.createUserFail(answer.error));
    return fail(errorMessage);
  }

  /** After a lost connection the account may be there already: then its owner only has to get in. */
  private static isOwnAccount(email: string, { error }: ProviderFailure): boolean {
    return AuthSagas.unfinishedSignUp === email && ['user_exists', 'invalid_signup'].includes(error);
  }

  static *resetPassword({ payload: { email } }: Request<'resetPassword'>): Saga<CallResult> {
    const provider = yield* AuthSagas.getAuth0();
    const answer = yield* call(provider.sendPasswordMail, email);
    if (answer.ok || answer.error !== UNREACHABLE) {
      yield* put(actions.setMailSent(answer.ok));
      return answer;
    }
    yield* tellWhenUnreachable(answer);
    yield* put(actions.resetPasswordFail(answer.error));
    return answer;
  }

  static *changeToken({ payload: token }: Request<'requestChangeToken'>): Saga {
    const { exp, iat } = decodeJwt(token.idToken) ?? {};
    const lifetime = (Number(exp) - Number(iat)) * 1000;
    yield* put(actions.changeTokenSuccess({ ...token, expireAt: Date.now() + lifetime }));
    AuthService.getService().reconnectObservers();
  }

  /** Renews the token and says whether that went well. When the provider refuses, the user has to sign in again. */
  static *callRefreshToken(): Saga<boolean> {
    const provider = yield* AuthSagas.getAuth0();
    const { refreshToken } = yield* select(selectors.token);
    const answer = yield* call(provider.refresh, refreshToken);
    const current = yield* select(selectors.token);
    if (current.refreshToken !== refreshToken) return false;
    if (!answer.ok) {
      if (answer.isRefusal) yield* put(app.actions.logout(REFUSED));
      return false;
    }
    if (answer.data.idToken !== current.idToken)
      yield* ask(actions.requestChangeToken({ ...answer.data, refreshToken }), [actions.changeTokenSuccess]);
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
      const isRenewing = yield* AuthSagas.isEnding();
      if (isRenewing && (yield* AuthSagas.callRefreshToken())) {
        yield* put(me.actions.requestloadUserId());
        yield* put(actions.refreshTokenSuccess());
      }
      // A back end that takes no token at all, say because its clock is wrong, must not have us ask without a pause.
      if (isRenewing) yield* delay(TICK);
      else yield* race({ tick: delay(TICK), forced: take(actions.forceExpire) });
    }
  }

  private static *isEnding(): Saga<boolean> {
    const { expireAt } = yield* select(selectors.token);
    return expireAt !== 0 && Date.now() > expireAt - RENEW_BEFORE_END;
  }

  /** Answers at once for a good token; for any other the watcher's renewal is the answer. */
  static *checkToken(): Saga {
    const { expireAt } = yield* select(selectors.token);
    if (expireAt !== 0 && !(yield* AuthSagas.isEnding())) yield* put(actions.checkTokenSuccess());
  }

  /** Nobody asks for these roles a second time, so what fails is tried again when the network or the user is back. */
  static *updateAuth0Roles({ payload }: Request<'updateAuth0Roles'>): Saga {
    for (let tries = 1; !(yield* AuthService.getService().mutate(SET_ROLES, payload)).ok; tries += 1) {
      if (tries === MOST_TRIES) return;
      yield* take([network.actions.networkIsOnline, app.actions.appResume]);
    }
    // Without a network the watcher goes on trying, so that the token learns of the roles in the end.
    if (yield* AuthSagas.callRefreshToken()) yield* put(me.actions.requestloadUserId());
    else yield* put(actions.forceExpire());
  }

  /** What was lost with the network can be tried again now: nothing is wrong any more. */
  static *forgetLoss(): Saga {
    if ((yield* select(selectors.errorMessage)) === UNREACHABLE) yield* put(actions.resetError());
  }

  /** Whoever did not sign out of their own accord is told why they are back at the start. */
  static *explainLogout({ payload: { reason } }: ReturnType<typeof app.actions.logout>): Saga {
    if (isUnasked(reason)) yield* put(app.actions.requestSetBannerConfig({ type: 'normal', text: 'session_ended' }));
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.init, AuthSagas.init),
      latest(actions.requestLogin, attempt(AuthSagas.login)),
      latest(actions.requestChangeToken, AuthSagas.changeToken),
      every(actions.checkToken, AuthSagas.checkToken),
      queueBy(actions.updateAuth0Roles, () => '', AuthSagas.updateAuth0Roles),
      latest(actions.requestCreateUser, attempt(withRequest('create user', { lockUI: true }, AuthSagas.createUser))),
      latest(app.actions.logout, AuthSagas.explainLogout),
      latest(network.actions.networkIsOnline, AuthSagas.forgetLoss),
      latest(actions.resetPassword, attempt(withRequest('reset password', { lockUI: true }, AuthSagas.resetPassword))),
    );
  }
}
