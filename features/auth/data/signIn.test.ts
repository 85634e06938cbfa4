import { shareBackend } from '@/backend/testing';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import * as auth from './auth';

const adviser = { email: 'adviser@example.com', password: 'Lumacrest1!' };

const backend = shareBackend();

test('a wrong password is told, and the right one signs in', async () => {
  const phone = await startApp({ backend });
  phone.dispatch(auth.actions.requestLogin({ ...adviser, password: 'wrong' }));
  await phone.until(() => phone.read(auth.selectors.errorMessage));
  expect(phone.read(auth.selectors.errorMessage)).toBe('invalid_grant');
  expect(phone.read(auth.selectors.logged)).toBe(false);

  phone.dispatch(auth.actions.requestLogin(adviser));
  await phone.until(
    () => phone.sent(meProfile.actions.loadProfileSuccess).length > 0 && !phone.read(auth.selectors.fetching),
  );
  expect(phone.read(auth.selectors.logged)).toBe(true);
  expect(phone.read(auth.selectors.errorMessage)).toBeNull();
  expect(phone.read(app.selectors.hasRuningRequestUILocked)).toBe(false);
});

test('a configuration that could not be loaded before is not in the way of the sign-in', async () => {
  await backend.failNext('LoadAppConfig', { message: 'out of order' });
  const phone = await startApp({ backend });
  phone.dispatch(auth.actions.requestLogin(adviser));
  await phone.until(() => phone.read(meProfile.selectors.profile).mail);
});

test('without a network the attempt ends, the user is told, and the next one works', async () => {
  const phone = await startApp({ backend });
  await backend.failNext('/oauth/token');
  phone.dispatch(auth.actions.requestLogin(adviser));
  await phone.until(() => phone.read(auth.selectors.errorMessage) === 'unreachable');
  expect(phone.sent(app.actions.requestSetBannerConfig)).toContainEqual({
    config: { type: 'normal', text: 'no_internet_access' },
  });
  expect(phone.read(auth.selectors.fetching)).toBe(false);
  phone.dispatch(network.actions.networkIsOnline());
  expect(phone.read(auth.selectors.errorMessage)).toBe(null);

  phone.dispatch(auth.actions.requestLogin(adviser));
  await phone.until(() => phone.read(auth.selectors.logged));
});

test('an account that was made just before the connection broke is not in its owner’s way', async () => {
  const newcomer = { email: 'newcomer@example.com', password: 'a new password' };
  const phone = await startApp({ backend });
  await backend.failNext('/dbconnections/signup', 'lost');
  phone.dispatch(auth.actions.requestCreateUser(newcomer));
  await phone.until(() => phone.read(auth.selectors.errorMessage) === 'unreachable');

  phone.dispatch(auth.actions.requestCreateUser(newcomer));
  await phone.until(() => phone.read(auth.selectors.logged));
  await phone.until(() => phone.read(meProfile.selectors.profile).mail === newcomer.email);

  phone.dispatch(app.actions.logout());
  phone.dispatch(auth.actions.requestCreateUser({ ...newcomer, password: 'another password' }));
  await phone.until(() => phone.read(app.selectors.request, 'create user').fail);
  expect(phone.read(auth.selectors.errorMessage)).toBe('invalid_signup');
});

test('somebody else’s account is in the way', async () => {
  const phone = await startApp({ backend });
  phone.dispatch(auth.actions.requestCreateUser({ ...adviser, password: 'not my account' }));
  await phone.until(() => phone.read(auth.selectors.errorMessage));
  expect(phone.read(auth.selectors.errorMessage)).toBe('invalid_signup');
  expect(phone.read(auth.selectors.logged)).toBe(false);
});

test('a call that meets an expired token goes on with a new one; the refresh token stays', async () => {
  const phone = await startApp({ backend, as: adviser.email });
  await phone.until(() => phone.sent(auth.actions.refreshTokenSuccess).length > 0);
  const before = phone.read(auth.selectors.token);
  await backend.expireTokens();

  const loads = phone.sent(me.actions.loadUserIdSuccess).length;
  phone.dispatch(me.actions.requestloadUserId());
  await phone.until(() => phone.sent(me.actions.loadUserIdSuccess).length > loads);
  const after = phone.read(auth.selectors.token);
  expect(after.idToken).not.toBe(before.idToken);
  expect(after.refreshToken).toBe(before.refreshToken);
  expect(phone.sent(me.actions.loadUserIdFail)).toEqual([]);
});

test('a trainer gets the roles of one although the first try to ask for them fails', async () => {
  const phone = await startApp({ backend, as: 'trainer@example.com' });
  const roles = () => phone.read(auth.createJwtRolesSelector());
  phone.dispatch(auth.actions.updateAuth0Roles('set', []));
  await phone.until(() => roles().length === 0);

  await backend.failNext('setRolesAuth0', { message: 'out of order' });
  phone.dispatch(auth.actions.updateAuth0Roles('set', ['admin', 'trainer']));
  await phone.until(() => phone.read(app.selectors.bannerConfig));
  phone.dispatch(app.actions.appResume());
  await phone.until(() => roles().length > 0);
  expect(roles()).toEqual(['admin', 'trainer']);
});

test('a back end that takes every token for an expired one does not make the phone ask for new ones without a pause', async () => {
  const phone = await startApp({ backend, as: adviser.email });
  await backend.failNext('getUserId', { message: 'jwt expired' }, { times: 1000 });
  const renewals = () => phone.sent(auth.actions.refreshTokenSuccess).length;
  const [begin, earlier] = [Date.now(), renewals()];
  phone.dispatch(me.actions.requestloadUserId());
  await phone.until(() => renewals() === earlier + 3);
  expect(Date.now() - begin).toBeGreaterThan(1900);
});

test('while the provider cannot be reached the user stays signed in; once it refuses, they are signed out', async () => {
  const phone = await startApp({ backend, as: adviser.email });
  await phone.until(() => phone.sent(auth.actions.refreshTokenSuccess).length > 0);
  await backend.failNext('/oauth/token', { status: 503 });
  phone.dispatch(auth.actions.forceExpire());
  await phone.until(() => phone.sent(auth.actions.refreshTokenSuccess).length > 1);
  expect(phone.sent(app.actions.logout)).toEqual([]);

  await backend.failNext('/oauth/token', { status: 403, body: { error: 'invalid_grant' } });
  phone.dispatch(auth.actions.forceExpire());
  await phone.until(() => !phone.read(auth.selectors.logged));
  expect(phone.read(auth.selectors.token)).toEqual(auth.initialState.token);
  await phone.until(() => phone.read(app.selectors.bannerConfig)?.text === 'session_ended');
});
