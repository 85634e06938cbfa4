import { shareBackend } from '@/backend/testing';
import * as auth from '@/features/auth/data/auth';
import * as onboarding from '@/features/auth/data/onboarding';
import * as conversation from '@/features/chat/data/conversation';
import * as conversations from '@/features/chat/data/conversations';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import * as notifications from '@/features/notifications/data/notifications';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { createTestDevice } from '@/platform/testing/device';
import type { RootState } from '@/src/app/store/slices';
import { find, SHARED } from '@/src/app/testing/colleagues';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as appCache from '@/src/state/appCache';
import * as i18nState from '@/src/state/i18nState';
import * as navigation from '@/src/state/navigation';
import * as outbox from '@/src/state/outbox';

const ADVISER = 'adviser@example.com';
const TRAINER = 'trainer@example.com';

const backend = shareBackend();

/** Starts the app, with an extra deep link to a conversation registered for these tests. */
async function start(options: Partial<Parameters<typeof startApp>[0]>) {
  const started = await startApp({ backend, ...options });
  started.router.init('zoduzolumacrest://');
  started.router.addRoute('conversationRoom', 'chat/conversation/:id', ({ id }) => ({
    type: 'open room',
    payload: id,
  }));
  return started;
}

const rooms = (started: RunningApp) => started.sent({ type: 'open room' } as never);
const isAtSignIn = ({ onboarding }: { onboarding: { stepName: string | null } }) => onboarding.stepName !== null;
const hasStarted = (state: Parameters<typeof app.selectors.appStarted>[0]) => app.selectors.appStarted(state);

test("a signed-in user starts on the last session's screen, even offline", async () => {
  const first = await start({ as: ADVISER });
  expect(first.read(meProfile.selectors.profile).firstName).toBe('Alice');
  first.dispatch(appCache.actions.setValue('persistStartPage', '//chat/conversation/7'));
  const knowsTheo = ({ users }: RootState) => Object.hasOwn(users.users, '2');
  await first.until(knowsTheo);

  await backend.makeUnreachable();
  const second = await first.restart({ isAwaited: false });
  second.router.addRoute('conversationRoom', 'chat/conversation/:id', ({ id }) => ({ type: 'open room', payload: id }));
  second.device.connect(false);
  await second.until(hasStarted);
  expect(rooms(second)).toEqual(['7']);
  await second.until(knowsTheo);
  expect(second.read(meProfile.selectors.profile).firstName).toBe('Alice');
  expect(second.read(i18nState.selectors.currentTranslation)).toBeDefined();
  await second.until(() => !second.device.isSplashShown);

  await second.until((state) => app.selectors.request(state, 'load profile').fail);
  await backend.clear();
  second.device.connect(true);
  await second.until((state) => app.selectors.request(state, 'load profile').success);
});

test('a first launch fetches the translations and the onboarding flow once, in parallel with the remote config', async () => {
  const fetched = jest.spyOn(globalThis, 'fetch');
  const started = await start({});
  await started.until(isAtSignIn);
  const documents = fetched.mock.calls.flatMap(([address]) => /static\/(\w+)/.exec(String(address))?.[1] ?? []);
  expect(documents).toEqual(['translation', 'onboarding', 'version']);
});

test("start-up refreshes a signed-in user's cached data without duplicate requests", async () => {
  const first = await start({ as: ADVISER });
  const second = await first.restart();
  // The notifications do not wait long for a slow token refresh, which then loads the user id.
  await second.until(() => second.sent(me.actions.requestloadUserId).length > 0);
  await second.until((state) => app.selectors.request(state, notifications.LOAD_NOTIFICATIONS).success);
  const renewed = ['load appConfig', 'load grants', 'load meTags', 'load profile', 'load user config'];
  const started = second.sent(app.actions.startRequest).map(({ requestName }) => requestName);
  expect(started.filter((name) => renewed.includes(name)).sort()).toEqual(renewed);
  expect(second.sent(me.actions.requestloadUserId)).toHaveLength(1);
});

test('a first launch retries the requests that start-up needs, and shows a notice meanwhile', async () => {
  await backend.failNext('GetMeProfile', { message: 'out of order' });
  const started = await start({ as: ADVISER, isAwaited: false });
  await started.until((state) => app.selectors.startTrouble(state) === 'slow');
  await started.until(() => !started.device.isSplashShown);

  started.device.moveTo('active');
  await started.until(hasStarted);
  expect(started.read(app.selectors.startTrouble)).toBeUndefined();
});

test('a first launch recovers from malformed responses and an empty translations file', async () => {
  const answers = {
    LoadAppConfig: { data: {} },
    GetMeProfile: { data: { me: {} } },
    GetMeConfig: { data: { me: null } },
    getUserId: { data: {} },
    GetMeTags: { data: { me: null } },
    '/static/translation': {},
    '/static/version': [],
  };
  for (const [name, body] of Object.entries(answers)) await backend.failNext(name, { status: 200, body });
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const started = await start({ as: ADVISER, isAwaited: false });
  await started.until((state) => app.selectors.startTrouble(state));
  started.dispatch(app.actions.appResume());
  await started.until((state) => app.selectors.request(state, 'load user config').fail);
  started.dispatch(app.actions.appResume());
  await started.until(hasStarted);
  expect(started.read(meProfile.selectors.profile).firstName).toBe('Alice');
  expect(started.read(me.selectors.userId)).toBe('1');
  expect(started.read(i18nState.selectors.translator)('go_back')).toBe('Back');
});

test('a failed optional start-up request is retried when the app returns to the foreground', async () => {
  await backend.failNext('LoadGrants', { message: 'out of order' });
  const started = await start({ as: ADVISER });
  await started.until((state) => app.selectors.request(state, 'load grants').fail);
  started.device.moveTo('background');
  started.device.moveTo('active');
  await started.until((state) => app.selectors.request(state, 'load grants').success);
});

test('a first launch shows an offline notice, and continues when the network returns', async () => {
  const device = createTestDevice();
  device.isConnected = false;
  await backend.makeUnreachable();
  const started = await start({ device, isAwaited: false });
  await started.until((state) => app.selectors.startTrouble(state) === 'offline');

  await backend.clear();
  device.connect(true);
  await started.until(isAtSignIn);
  expect(started.read(app.selectors.startTrouble)).toBeUndefined();
});

test('a revoked refresh token leads to the sign-in screen', async () => {
  const first = await start({ as: ADVISER });
  await backend.failNext('/oauth/token', {
    status: 403,
    body: { error: 'invalid_grant', error_description: 'Unknown or invalid refresh token.' },
  });
  const second = await first.restart({ isAwaited: false });
  await second.until(isAtSignIn);
  expect(second.read(auth.selectors.token).refreshToken).toBe('');
});

describe('a session that ends by force', () => {
  const PHOTO = 'file:///photo.jpg';
  const hasPhoto = (phone: RunningApp) => [...phone.device.files.keys()].some((uri) => uri.includes('/unsent/'));

  /** Leaves a draft, an unsent message and an unsent photo, and a draft in another browser tab. Ends the session. */
  async function leaveUnsent(text: string) {
    const phone = await start({ as: ADVISER });
    await backend.failNext('PostTextMessage', { status: 503 }, { times: 100 });
    await backend.failNext('UpdateMeProfile', { status: 503 }, { times: 100 });
    phone.dispatch(conversation.actions.postSendMessage(SHARED, { text }));
    phone.dispatch(conversations.actions.updateInputDraft(text, SHARED));
    phone.device.files.set(PHOTO, Buffer.alloc(5000));
    phone.dispatch(meProfile.actions.requestUploadPicture());
    phone.dispatch(fileTransfer.actions.requestUploadCamera(PHOTO));
    await phone.until(() => hasPhoto(phone) && find(phone, text));
    phone.device.stores.get('state')!.set('conversations.drafts/8', JSON.stringify({ draftInput: text }));
    await backend.failNext('/oauth/token', { status: 403, body: { error: 'invalid_grant' } });
    phone.dispatch(auth.actions.forceExpire());
    await phone.until(isAtSignIn);
    await backend.clear();
    expect(phone.read(conversations.selectors.draft, SHARED)).toBeUndefined();
    return phone;
  }
  async function signIn(phone: RunningApp, email: string) {
    phone.dispatch(auth.actions.requestLogin({ email, password: 'Lumacrest1!' }));
    await phone.until((state) => me.selectors.userId(state));
  }

  test('keeps what the user has not sent for their next sign-in, and then sends it', async () => {
    const phone = await (await leaveUnsent('same user')).restart();
    // The app learns last whose input it has.
    await backend.delayNext('getUserId', 1000, { times: 10 });
    phone.dispatch(auth.actions.requestLogin({ email: ADVISER, password: 'Lumacrest1!' }));
    await phone.until(() => phone.sent(auth.actions.loginSuccess).length > 0);
    phone.dispatch(onboarding.actions.nextLogged('continue'));
    // A server id is a number.
    await phone.until(() => Number(find(phone, 'same user')?.messageId));
    for (const id of [SHARED, '8']) expect(phone.read(conversations.selectors.draft, id)?.draftInput).toBe('same user');
    await phone.until((state) => !outbox.selectors.hasWaiting(state));
    const { me: user } = await phone.ask<{ me: { profile: { pic: string } } }>('{ me { profile { pic } } }');
    expect((await (await fetch(user.profile.pic)).arrayBuffer()).byteLength).toBe(5000);
  });

  test.each(['another user signs in', 'the user chooses to sign out'])('deletes it when %s', async (event) => {
    const phone = await leaveUnsent('other user');
    if (event === 'another user signs in') await signIn(phone, TRAINER);
    else phone.dispatch(app.actions.logout('test'));
    await phone.until((state) => outbox.selectors.leftBehind(state) === null && !hasPhoto(phone));
    await phone.until(() => !JSON.stringify([...phone.device.stores.get('state')!]).includes('other user'));
    expect(find(phone, 'other user')).toBeUndefined();
  });

  test('a slow browser tab deletes nothing that the next user has entered in another tab meanwhile', async () => {
    const phone = await leaveUnsent('other user');
    await backend.delayNext('getUserId', 60_000, { times: 10 });
    phone.dispatch(auth.actions.requestLogin({ email: TRAINER, password: 'Lumacrest1!' }));
    await phone.until(() => phone.sent(auth.actions.loginSuccess).length > 0);
    const storage = phone.device.stores.get('state')!;
    storage.set('outbox.leftBehind', 'null').set('conversations.drafts/8', JSON.stringify({ draftInput: 'next user' }));
    await backend.clear();
    await phone.until((state) => outbox.selectors.leftBehind(state) === null);
    expect(storage.get('conversations.drafts/8')).toContain('next user');
  });
});

test('signing out during start-up cancels it and leaves no data for the next user', async () => {
  await backend.delayNext('GetMeProfile', 300);
  const started = await start({ as: ADVISER, isAwaited: false });
  await started.until(() => started.sent(meProfile.actions.requestLoadProfile).length > 0);
  started.dispatch(app.actions.logout('test'));
  await started.until(isAtSignIn);

  expect(started.read(auth.selectors.logged)).toBe(false);
  expect(started.read(me.selectors.userId)).toBeNull();
  expect(started.sent(navigation.actions.navigate)).toContainEqual(expect.objectContaining({ routeName: 'loading' }));
  expect(started.sent(app.actions.startApp)).toHaveLength(0);

  started.dispatch(auth.actions.requestLogin({ email: TRAINER, password: 'Lumacrest1!' }));
  await started.until((state) => meProfile.selectors.profile(state).firstName);
  expect(started.read(meProfile.selectors.profile).mail).toBe(TRAINER);
});

test('deep links are deferred during start-up and while signed out, and otherwise open immediately', async () => {
  await backend.delayNext('GetMeProfile', 200);
  const started = await start({ as: ADVISER, isAwaited: false });
  await started.until(() => started.sent(meProfile.actions.requestLoadProfile).length > 0);
  started.device.follow('zoduzolumacrest://chat/conversation/1');
  started.device.follow('zoduzolumacrest://chat/conversation/2');
  started.device.follow('zoduzolumacrest://no/such/place');
  expect(rooms(started)).toEqual([]);
  await started.until(hasStarted);
  expect(rooms(started)).toEqual(['2']);

  started.device.follow('zoduzolumacrest://chat/conversation/3');
  await started.until(() => rooms(started).length === 2);

  started.dispatch(app.actions.logout('test'));
  await started.until(isAtSignIn);
  started.device.follow('zoduzolumacrest://chat/conversation/4');
  await started.until(({ app: { startPage } }) => startPage.endsWith('/4'));
  expect(rooms(started)).toEqual(['2', '3']);
});

test('if the last screen belongs to a feature that is switched off, start-up opens the home screen', async () => {
  const first = await start({ as: ADVISER });
  first.dispatch(appCache.actions.setValue('persistStartPage', '//battle/1'));
  const second = await first.restart({ isAwaited: false });
  second.router.addRoute('switchedOff', 'battle/:docId', () => ({ type: 'open battle', payload: '' }));
  second.router.addRoute('home', 'home', () => ({ type: 'open home', payload: '' }));
  await second.until(hasStarted);
  expect(second.sent({ type: 'open home' } as never)).toHaveLength(1);
});

test('the deep link that launched the app opens only once', async () => {
  const device = createTestDevice();
  device.openingLink = 'zoduzolumacrest://chat/conversation/9';
  const started = await start({ as: ADVISER, device, isAwaited: false });
  await started.until(hasStarted);
  expect(rooms(started)).toEqual(['9']);
  started.dispatch(app.actions.retryStart());
  await started.until(() => started.sent(app.actions.startApp).length === 2);
  expect(rooms(started)).toEqual(['9']);
});

test("writes the completed start-up steps to the app's log, in order", async () => {
  const started = await start({ as: ADVISER });
  const milestones = started.sent(app.actions.popInfo).map(({ message }) => message);
  expect(milestones).toEqual([
    'Start app',
    'initial url done',
    'app config done',
    'update policy done',
    'app config done',
    'onboarding done',
  ]);
});

test('in production only errors are logged, even during start-up', async () => {
  const started = await start({ as: ADVISER, backend: { environment: { ...backend.environment, ENV: 'prod' } } });
  expect(started.sent(app.actions.popInfo).length).toBeGreaterThan(0);
  expect(started.read(app.selectors.messageIds)).toEqual([]);
});

test('before the app restarts itself, it saves the state', async () => {
  const started = await start({ as: ADVISER });
  started.dispatch(appCache.actions.setValue('draft', 'half a word'));
  started.dispatch(app.actions.restart());
  await started.until(() => started.device.restarts === 1);
  expect(started.device.stores.get('state')!.get('appCache.cache')).toContain('half a word');
});
