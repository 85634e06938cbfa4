/*
 * Tests e-mail sign-in, sign-up, token refresh and role changes on a fully started app with a
 * shared test back end. Each test starts a phone, dispatches actions as the screens would, and
 * waits until selectors or sent actions show the outcome. Failures and delays are set up on the
 * back end before the action that should meet them. Tests that start with `as` begin with a
 * signed-in user.
 */
import { shareBackend } from '@/backend/testing';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { createTestDevice } from '@/platform/testing/device';
import type { RootState } from '@/src/app/store/slices';
import { startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import * as auth from './auth';
import * as onboarding from './onboarding';

const adviser = { email: 'adviser@example.com', password: 'Lumacrest1!' };

const backend = shareBackend();

/** False while the token is to be refreshed, as after each start. The first refresh may return the same token. */
const hasValidToken = (state: RootState) => auth.selectors.token(state).expireAt > Date.now();

test('a wrong password gives an error, and the right one signs in', async () => {
  const phone = await startApp({ backend });
  // `password` comes after the spread, so it replaces the adviser's right password.
  phone.dispatch(auth.actions.requestLogin({ ...adviser, password: 'wrong' }));
  await phone.until(() => phone.read(auth.selectors.errorMessage));
  expect(phone.read(auth.selectors.errorMessage)).toBe('invalid_grant');
  expect(phone.read(auth.selectors.logged)).toBe(false);

  phone.dispatch(auth.actions.requestLogin(adviser));
  // Waits for the profile as well as for the end of fetching, because the check for a locked
  // screen below needs the requests to be finished.
  await phone.until(
    () => phone.sent(meProfile.actions.loadProfileSuccess).length > 0 && !phone.read(auth.selectors.fetching),
  );
  expect(phone.read(auth.selectors.logged)).toBe(true);
  expect(phone.read(auth.selectors.errorMessage)).toBeNull();
  expect(phone.read(app.selectors.hasRuningRequestUILocked)).toBe(false);
});

test('sign-in works after the app config failed to load', async () => {
  // Has to be set up before the start, since the app loads its config while starting.
  await backend.failNext('LoadAppConfig', { message: 'out of order' });
  const phone = await startApp({ backend });
  phone.dispatch(auth.actions.requestLogin(adviser));
  await phone.until(() => phone.read(meProfile.selectors.profile).mail);
});

test('sign-in works although the app config names no profile fields', async () => {
  // This answer is a success with an empty list, not an error. It is repeated up to 100 times so
  // that further loads get it too, until `clear` below.
  await backend.failNext('LoadAppConfig', { status: 200, body: { data: { appConfig: [] } } }, { times: 100 });
  const phone = await startApp({ backend });
  phone.dispatch(auth.actions.requestLogin(adviser));
  await phone.until(() => phone.read(auth.selectors.logged));
  phone.dispatch(onboarding.actions.nextLogged('continue'));
  await phone.until((state) => app.selectors.appStarted(state));
  // From here on the back end answers normally, so the restart gets the real config.
  await backend.clear();
  await phone.restart();
});

test('the app opens only when the token is saved, so that a reload does not sign the user out', async () => {
  const device = createTestDevice();
  const { secrets } = device.modules['@/platform/storage/secrets'];
  // Keeps the original function, because the replacement below would call itself if it went
  // through `secrets.write`.
  const write = secrets.write;
  // Saving now takes at least a second, which leaves a clear gap between being signed in and
  // having the token stored.
  secrets.write = async (...entries) => {
    await new Promise((done) => setTimeout(done, 1000));
    return write(...entries);
  };
  const phone = await startApp({ backend, device });
  phone.dispatch(auth.actions.requestLogin(adviser));
  await phone.until(() => phone.read(auth.selectors.logged));
  phone.dispatch(onboarding.actions.nextLogged('continue'));
  await phone.until((state) => app.selectors.appStarted(state));
  // Reads without waiting: had the app opened before the write ended, the token would be missing
  // here. The path is an array because a plain string would be split at the dot into two nested
  // keys.
  expect(await secrets.read(['auth.token'])).toHaveProperty(['auth.token'], expect.stringContaining('refreshToken'));
});

test('an offline sign-in fails, and a retry succeeds', async () => {
  const phone = await startApp({ backend });
  // Set up after the start, so that the failure meets the sign-in below.
  await backend.failNext('/oauth/token');
  phone.dispatch(auth.actions.requestLogin(adviser));
  await phone.until(() => phone.read(auth.selectors.errorMessage) === 'unreachable');
  expect(phone.read(auth.selectors.fetching)).toBe(false);
  // Coming back online clears the error at once, before any new attempt, hence no waiting here.
  phone.dispatch(network.actions.networkIsOnline());
  expect(phone.read(auth.selectors.errorMessage)).toBe(null);

  phone.dispatch(auth.actions.requestLogin(adviser));
  await phone.until(() => phone.read(auth.selectors.logged));
});

test('if the response to a sign-up is lost, a second attempt signs in to the new account', async () => {
  const newcomer = { email: 'newcomer@example.com', password: 'a new password' };
  const phone = await startApp({ backend });
  // The back end creates the account, but the app never gets the answer and reports it as
  // unreachable.
  await backend.failNext('/dbconnections/signup', 'lost');
  phone.dispatch(auth.actions.requestCreateUser(newcomer));
  await phone.until(() => phone.read(auth.selectors.errorMessage) === 'unreachable');

  // The account exists by now, so the same credentials have to end in a sign-in instead of an
  // error about a taken address.
  phone.dispatch(auth.actions.requestCreateUser(newcomer));
  await phone.until(() => phone.read(auth.selectors.logged));
  await phone.until(() => phone.read(meProfile.selectors.profile).mail === newcomer.email);

  phone.dispatch(app.actions.logout());
  // The same address with a different password must still fail, or the second-attempt rule would
  // let in people who don't know the password.
  phone.dispatch(auth.actions.requestCreateUser({ ...newcomer, password: 'another password' }));
  await phone.until(() => phone.read(app.selectors.request, 'create user').fail);
  expect(phone.read(auth.selectors.errorMessage)).toBe('invalid_signup');
});

test('sign-up fails for an e-mail address that belongs to another account', async () => {
  const phone = await startApp({ backend });
  phone.dispatch(auth.actions.requestCreateUser({ ...adviser, password: 'not my account' }));
  await phone.until(() => phone.read(auth.selectors.errorMessage));
  expect(phone.read(auth.selectors.errorMessage)).toBe('invalid_signup');
  expect(phone.read(auth.selectors.logged)).toBe(false);
});

test('a request with an expired token is retried with a new one, and the refresh token is kept', async () => {
  const phone = await startApp({ backend, as: adviser.email });
  // Lets the refresh after the start finish first. Otherwise `before` could hold a token that is
  // about to be replaced anyway.
  await phone.until(hasValidToken);
  const before = phone.read(auth.selectors.token);
  await backend.expireTokens();

  // The user id may have been loaded during the start already, so the test waits for one more
  // success than there was before.
  const loads = phone.sent(me.actions.loadUserIdSuccess).length;
  phone.dispatch(me.actions.requestloadUserId());
  await phone.until(() => phone.sent(me.actions.loadUserIdSuccess).length > loads);
  const after = phone.read(auth.selectors.token);
  expect(after.idToken).not.toBe(before.idToken);
  expect(after.refreshToken).toBe(before.refreshToken);
  expect(phone.sent(me.actions.loadUserIdFail)).toEqual([]);
});

test('the user’s roles are saved although the back end is down and the app is closed meanwhile', async () => {
  let phone = await startApp({ backend, as: 'trainer@example.com' });
  // Reads `phone` at call time, so after the reassignment below it looks at the restarted app.
  const roles = () => phone.read(auth.createJwtRolesSelector());
  // Empties the roles first, so that roles seen later can only come from the second update.
  phone.dispatch(auth.actions.updateAuth0Roles('set', []));
  await phone.until(() => roles().length === 0);

  // Enough failures to outlast the retries until the app is closed. They are cleared after the
  // restart, when the unsaved update has to be sent again.
  await backend.failNext('setRolesAuth0', { status: 503 }, { times: 100 });
  phone.dispatch(auth.actions.updateAuth0Roles('set', ['admin', 'trainer']));
  phone = await phone.restart();
  await backend.clear();
  await phone.until(() => roles().length > 0);
  expect(roles()).toEqual(['admin', 'trainer']);
});

test('roles that change during a token refresh are in the next token at once', async () => {
  const phone = await startApp({ backend, as: 'trainer@example.com' });
  await phone.until(hasValidToken);
  // The role change takes 500 ms and the token answer 2000 ms, so the roles change while the
  // refresh is still under way.
  await backend.lagNext('/oauth/token', 2000);
  await backend.delayNext('setRolesAuth0', 500);
  phone.dispatch(auth.actions.forceExpire());
  phone.dispatch(auth.actions.updateAuth0Roles('set', ['trainer']));
  // `join` compares the whole list: `['admin', 'trainer']` would give `admin,trainer` and not
  // match.
  await phone.until(() => phone.read(auth.createJwtRolesSelector()).join() === 'trainer');
});

test('token refreshes are throttled when the back end rejects every token as expired', async () => {
  const phone = await startApp({ backend, as: adviser.email });
  await backend.failNext('getUserId', { message: 'jwt expired' }, { times: 1000 });
  const renewals = () => phone.sent(auth.actions.refreshTokenSuccess).length;
  const [begin, earlier] = [Date.now(), renewals()];
  phone.dispatch(me.actions.requestloadUserId());
  // Each rejected request leads to another refresh, so the count keeps rising. Three more have to
  // take over 1.9 seconds; without throttling they would follow each other at once.
  await phone.until(() => renewals() === earlier + 3);
  expect(Date.now() - begin).toBeGreaterThan(1900);
});

test('an unreachable identity provider leaves the user signed in, but a rejected token refresh signs them out', async () => {
  const phone = await startApp({ backend, as: adviser.email });
  await phone.until(hasValidToken);
  // A 503 says nothing about the token itself, so the refresh is tried again and the user stays
  // signed in.
  await backend.failNext('/oauth/token', { status: 503 });
  phone.dispatch(auth.actions.forceExpire());
  await phone.until(hasValidToken);
  expect(phone.sent(app.actions.logout)).toEqual([]);

  // Here the provider refuses the refresh token, so trying again is pointless and the session
  // ends.
  await backend.failNext('/oauth/token', { status: 403, body: { error: 'invalid_grant' } });
  phone.dispatch(auth.actions.forceExpire());
  await phone.until(() => !phone.read(auth.selectors.logged));
  expect(phone.read(auth.selectors.token)).toEqual(auth.initialState.token);
  await phone.until(() => phone.read(app.selectors.bannerConfig)?.text === 'session_ended');
});
