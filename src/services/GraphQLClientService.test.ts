import { shareBackend } from '@/backend/testing';
import * as auth from '@/features/auth/data/auth';
import * as grants from '@/features/people/data/grants';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import { maskVariables } from './GraphQLClientService';

const READ = 'query Probe { me { userId } }';
const WRITE = 'mutation Probe { me { logged } }';
const OFFLINE = { ok: false, error: 'Network request failed', retry: Infinity };

const mockPickerClosed = jest.fn<Promise<void> | undefined, []>();
jest.mock('@/platform/views/systemModal', () => ({ systemModalClosed: () => mockPickerClosed() }));

const backend = shareBackend();
let phone: RunningApp;
const requests = jest.spyOn(globalThis, 'fetch');
const attempts = () => requests.mock.calls.filter(([, init]) => String(init?.body).includes('Probe {')).length;

beforeAll(async () => {
  jest.spyOn(console, 'info').mockImplementation(() => {});
});
beforeEach(async () => {
  phone = await startApp({ backend, as: 'adviser@example.com' });
  requests.mockClear();
});

const read = () => phone.run(() => phone.service.query(READ));
const write = () => phone.run(() => phone.service.mutate(WRITE));

test('on a network failure, retries queries but not mutations, and shows the offline banner', async () => {
  await backend.failNext('Probe', 'cut', { times: 3 });
  expect(await read()).toMatchObject({ ok: true });
  expect(attempts()).toBe(4);
  expect(phone.read(app.selectors.bannerConfig)).toBeUndefined();

  await backend.failNext('Probe', 'cut', { times: 4 });
  expect(await read()).toEqual(OFFLINE);
  expect(attempts()).toBe(8);
  expect(phone.read(app.selectors.bannerConfig)).toEqual({ type: 'normal', text: 'no_internet_access' });

  await backend.failNext('Probe', 'cut');
  expect(await write()).toEqual(OFFLINE);
  expect(attempts()).toBe(9);
  await read();
  expect(phone.read(app.selectors.bannerConfig)).toBeUndefined();
});

test('a request made while the app is in the background is sent when the app returns, even if the auth token has expired', async () => {
  phone.device.moveTo('background');
  await backend.expireTokens();
  const answer = read();
  await new Promise((done) => setTimeout(done, 50));
  expect(attempts()).toBe(0);

  phone.device.moveTo('active');
  expect(await answer).toMatchObject({ ok: true });
  expect(phone.sent(auth.actions.changeTokenSuccess).length).toBeGreaterThan(1);
});

test.each([
  ['in flight', () => phone.until(() => attempts() === 1)],
  ['waiting for a token', () => phone.until(() => phone.sent(auth.actions.checkToken).length > 0)],
])('a request that is unfinished at sign-out fails and is not retried: the request is %s', async (_case, untilThen) => {
  await backend.failNext('/oauth/token', 'cut', { times: 9 });
  await backend.expireTokens();
  const answer = write();
  await untilThen();
  phone.dispatch(app.actions.logout('test'));
  expect(await answer).toMatchObject({ ok: false });
  expect(attempts()).toBe(1);
});

test('an invalid token signs the user out, but an auth error while signed out does not sign out again', async () => {
  // On iOS, the sign-out waits until the photo picker has closed.
  let closePicker = () => {};
  mockPickerClosed.mockReturnValue(new Promise<void>((done) => (closePicker = done)));
  mockPickerClosed.mockClear();
  await backend.failNext('Probe', { message: 'Authentication error' });
  const answer = read();
  await phone.until(() => mockPickerClosed.mock.calls.length > 0);
  expect(phone.read(auth.selectors.logged)).toBe(true);
  mockPickerClosed.mockReturnValue(undefined);
  closePicker();
  expect(await answer).toMatchObject({ ok: false });
  expect(phone.read(auth.selectors.logged)).toBe(false);
  await phone.until(({ onboarding }) => onboarding.stepName);

  const signOuts = phone.sent(app.actions.logout).length;
  await backend.failNext('Probe', { message: 'invalid signature' });
  await read();
  expect(phone.sent(app.actions.logout)).toHaveLength(signOuts);
});

test('a token that is refused after it was renewed does not sign the user out', async () => {
  await phone.until(() => phone.sent(auth.actions.refreshTokenSuccess).length > 0);
  const renewals = phone.sent(auth.actions.refreshTokenSuccess).length;
  await backend.delayNext('Probe', 2000);
  await backend.failNext('Probe', { message: 'Authentication error' });
  const answer = read();
  await phone.until(() => attempts() === 1);
  phone.dispatch(auth.actions.forceExpire());
  await phone.until(() => phone.sent(auth.actions.refreshTokenSuccess).length > renewals);
  expect(await answer).toMatchObject({ ok: false });
  expect(phone.sent(app.actions.logout)).toEqual([]);
});

test('shows error details only to developers, and masks passwords', async () => {
  const change = () =>
    phone.run(() =>
      phone.service.mutate('mutation Broken($oldPassword: String) { broken }', { oldPassword: 'hunter2', list: ['a'] }),
    );
  await phone.until(({ grants: { status } }) => Object.keys(status).length > 0);
  // A mutation with `isQuiet` shows no error banner; it is meant for screens that show the error themselves.
  await phone.run(() => phone.service.mutate('mutation Broken { broken }', {}, { isQuiet: true }));
  expect(phone.read(app.selectors.bannerConfig)).toBeUndefined();
  await change();
  expect(phone.read(app.selectors.bannerConfig)?.text).toBe('oops! something went wrong');
  phone.dispatch(grants.actions.loadGrantsSuccess({ devNurv: true }));
  await change();
  const text = phone.read(app.selectors.bannerConfig)!.text;
  expect(text).toContain('GQL mutation error');
  expect(text).toContain('mutation Broken($oldPassword: String)');
  expect(text).not.toContain('hunter2');

  const circle: Record<string, unknown> = { input: { newPassword: 'hunter3' } };
  circle.self = circle;
  expect(maskVariables(circle)).not.toContain('hunter3');
});

test('the error banner stays until the failed GraphQL operation succeeds', async () => {
  await backend.failNext('Probe', { message: 'out of order' });
  await read();
  await phone.run(() => phone.service.query('query Other { __typename }'));
  expect(phone.read(app.selectors.bannerConfig)).toEqual({ type: 'info', text: 'oops! something went wrong' });
  await read();
  expect(phone.read(app.selectors.bannerConfig)).toBeUndefined();
});

test('a static JSON file is requested again after a failure, but not after a 404', async () => {
  const load = (name: string) => phone.run(() => phone.service.localizedStaticAsset(name));
  expect(await load('nothing')).toMatchObject({
    ok: false,
    error: expect.stringMatching(/^Static asset not found at .*nothing\/en\.json/),
  });
  await backend.failNext('/static/onboarding', { status: 500 });
  expect(await load('onboarding')).toMatchObject({ ok: true, data: { start: expect.any(String) } });
});
