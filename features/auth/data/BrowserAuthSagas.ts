import * as meProfile from '@/features/people/data/meProfile';
import { userLoads } from '@/features/people/data/userLoads';
import { openSignInPage } from '@/platform/system/browser';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { AppConstants } from '@/src/core/constants';
import { decodeText } from '@/src/core/decodeText';
import { call, put, select } from '@/src/core/sagas/effects';
import { allSucceed, withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import { withAuthAttempt, AuthSagas } from './AuthSagas';
import * as auth from './auth';
import { actions } from './browserAuth';
import * as onboarding from './onboarding';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

const REALM = 'kestova-connection';

type PartnerAccount = Request<'requestLoginAuth'>['payload']['params'];

const accountOf = (userId: string) => `${userId}@${AppConstants.KESTOVA?.mailDomain ?? ''}`;
const derivePassword = (userId = '') => AppConstants.KESTOVA?.passwordRule?.replace('{userId}', () => userId);

/** Parses the query of the URL that the partner's sign-in page redirects to. The values stay URL-encoded. */
const readRedirect = (redirectUrl: string): Partial<Record<string, string>> =>
  Object.fromEntries(
    redirectUrl
      .split(/[?&]/)
      .slice(1)
      .map((piece) => piece.split('=').slice(0, 2)),
  );

/** Signs in staff of Kestova, a partner company, on Kestova's web page or by a deep link. */
export class BrowserAuthSagas {
  static *login(): Saga {
    const result = (yield* BrowserAuthSagas.signInWithPartner()) as CallResult<PartnerAccount>;
    if (result.ok) yield* put(actions.requestLoginAuth(result.data));
  }

  private static signInWithPartner = withRequest<void>('login', { lockUI: true }, function* () {
    const page = AppConstants.KESTOVA?.url;
    const redirectUrl = page && (yield* call(openSignInPage, page));
    if (!redirectUrl) return fail('Error');
    const { userId, credential, pos, dadd } = readRedirect(redirectUrl);
    const password = credential ?? derivePassword(userId);
    if (!userId || !password) return fail('Error');
    return success<PartnerAccount>({ email: accountOf(userId), password, toUpdate: { pos, dadd } });
  });

  static *directLogin({ payload: { userId, credential, params } }: Request<'requestDirectLogin'>): Saga {
    // Ignore deep links during a sign-in: Android also delivers the sign-in page's redirect as a deep link.
    const { started, done } = yield* select(app.selectors.request, 'login');
    if (started && !done) return;
    if (yield* select(onboarding.selectors.stepName)) yield* put(onboarding.actions.nextStep('button2'));
    yield* put(actions.requestLoginAuth({ email: accountOf(userId), password: credential, toUpdate: params }));
  }

  static *loginAuth({ payload: { params } }: Request<'requestLoginAuth'>): Saga<CallResult> {
    const result = yield* AuthSagas.fetchToken(params, REALM);
    if (!result.ok) return result;
    yield* put(actions.setIsKestova(true));
    yield* BrowserAuthSagas.fillInProfile(params);
    yield* put(auth.actions.loginSuccess());
    return result;
  }

  /** Saves the user's profile: the name from the partner's account, the shop from the partner's link. */
  private static *fillInProfile({ email, toUpdate }: PartnerAccount): Saga {
    const provider = yield* AuthSagas.getAuth0();
    const { accessToken } = yield* select(auth.selectors.token);
    const user = yield* call(provider.userInfo, accessToken);
    yield* allSucceed(userLoads.profile);
    yield* put(
      meProfile.actions.requestUpdateProfile({
        mail: email,
        ...(user.ok && { firstName: user.data.givenName, lastName: user.data.familyName }),
        pointOfSales: decodeText(toUpdate.pos ?? ''),
        posAddress: decodeText(toUpdate.dadd ?? ''),
      }),
    );
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLogin, BrowserAuthSagas.login),
      latest(actions.requestDirectLogin, BrowserAuthSagas.directLogin),
      latest(
        actions.requestLoginAuth,
        withAuthAttempt(withRequest('login', { lockUI: true }, BrowserAuthSagas.loginAuth)),
      ),
    );
  }
}
