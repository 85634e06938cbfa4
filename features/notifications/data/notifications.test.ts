import { shareBackend } from '@/backend/testing';
import { createTestDevice } from '@/platform/testing/device';
import type { RootState } from '@/src/app/store/slices';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as auth from '@/features/auth/data/auth';
import * as onboarding from '@/features/auth/data/onboarding';
import * as app from '@/src/state/app';
import * as stats from '@/src/state/stats';
import * as notifications from './notifications';
import * as pushNotifications from './pushNotifications';

const { actions, selectors } = notifications;
const ALICE = { id: '1', email: 'adviser@example.com' };
const TRAINER = 'trainer@example.com';

const backend = shareBackend();

const start = (options: Partial<Parameters<typeof startApp>[0]> = {}) =>
  startApp({ backend, as: ALICE.email, ...options });
/** Starts the app and waits until it has subscribed to new notifications. */
async function startSubscribed() {
  const phone = await start();
  await phone.until(() => phone.service.hasLiveConnection() && phone.sent(actions.subscribe).length > 0);
  // The subscriptions are registered before the back end answers this later request.
  await phone.ask('{ me { userId } }');
  return phone;
}
const ids = (phone: RunningApp) => phone.read(selectors.notificationIds);
const isLoaded = ({ notifications: { byIds } }: RootState) => Object.keys(byIds).length > 0;
const countIs = (count: number) => (state: RootState) => state.notifications.count === count;

test('new comments each raise the unread count by one, and together cause one popup that links to the comments', async () => {
  const phone = await startSubscribed();
  phone.router.addRoute('comments', ':kind/:id', () => ({ type: 'open page', payload: null }));
  // Wait for both the notification list and the unread count: they load on sign-in, in either order.
  await phone.until((state) => isLoaded(state) && state.notifications.count > 0);
  const before = phone.read(selectors.count);
  await backend.comment(ALICE.id, 3);
  await phone.until(countIs(before + 3));
  await phone.until(() => phone.sent(app.actions.setNotificationPopUp).length > 0);

  const [popUp, ...others] = phone.sent(app.actions.setNotificationPopUp);
  expect([popUp!.config!.templateProps, others]).toEqual([expect.objectContaining({ text: 'Comment 3' }), []]);
  expect(popUp!.config!.redirect).toMatch(/^\/\/comments\//);
  await phone.until(() => phone.read(selectors.notification, ids(phone)[0]!)?.contents[0]?.value === 'Comment 3');
  const [newest] = ids(phone);

  // Marking the same notification as read twice, in its popup and in the list, lowers the unread count once.
  await phone.until(countIs(before + 3));
  phone.dispatch(actions.updateNotificationRead(newest!));
  phone.dispatch(actions.updateNotificationRead(newest!));
  expect(phone.read(selectors.count)).toBe(before + 2);
});

test('a notification that arrives while the unread count is loading is counted once', async () => {
  const phone = await startSubscribed();
  // The reload after connecting has a debounce of 300 ms. It would replace the delayed request.
  await new Promise((done) => setTimeout(done, 400));
  await phone.until(({ notifications: { count } }) => count > 0);
  const before = phone.read(selectors.count);
  await backend.clear();
  await backend.lagNext('getNotificationsCount', 1000);
  phone.dispatch(actions.getCountNotifications());
  await backend.untilReceived('getNotificationsCount');
  await backend.comment(ALICE.id);
  const isCounted = (count?: number) => count === before + 1;
  await phone.until(
    () => isCounted(phone.sent(actions.setCount).at(-1)?.value) && isCounted(phone.read(selectors.count)),
  );
});

test('a new-document notification links to the document, not to its comments', async () => {
  const phone = await startSubscribed();
  phone.router.addRoute('comments', ':kind/:id', () => ({ type: 'open page', payload: null }));
  await phone.until(isLoaded);
  const [newestBefore] = ids(phone);
  await backend.notify(ALICE.id, 'newDocumentAdmin');
  await phone.until(() => phone.read(app.selectors.popUpConfig) && ids(phone)[0] !== newestBefore);
  const { type, docId } = phone.read(selectors.notification, ids(phone)[0]!)!.documents[0]!;
  expect(phone.read(app.selectors.popUpConfig)!.redirect).toBe(`//${type}/${docId}`);
});

test('notifications read or deleted while offline stay so after a restart, and later also on a second device', async () => {
  await backend.comment(ALICE.id, 2);
  const first = await start();
  const other = await start();
  for (const phone of [first, other])
    await phone.until((state) => isLoaded(state) && phone.sent(actions.setCount).length > 0);
  const [newest, second] = ids(first) as [number, number];
  const count = first.read(selectors.count);

  await backend.makeUnreachable();
  first.device.connect(false);
  first.dispatch(actions.updateNotificationRead(newest));
  first.dispatch(actions.requestDeleteNotification(second));
  const again = await first.restart({ isAwaited: false });
  await again.until(isLoaded);
  const isAsLeft = () =>
    again.read(selectors.notification, newest)?.isRead &&
    !ids(again).includes(second) &&
    again.read(selectors.count) === count - 2;
  expect(isAsLeft()).toBe(true);

  await backend.clear();
  again.device.connect(true);
  await again.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  await again.until(isAsLeft);
  other.device.moveTo('background');
  other.device.moveTo('active');
  await other.until(() => other.read(selectors.notification, newest)?.isRead && !ids(other).includes(second));
  await other.until(countIs(count - 2));
});

test('a stale response does not bring back a deleted notification, or show a read notification as unread', async () => {
  const phone = await start();
  await phone.until(isLoaded);
  await backend.comment(ALICE.id, 2);
  await phone.until(() => phone.read(selectors.unread).length >= 2);
  const [read, deleted] = phone.read(selectors.unread).map(({ id }) => id) as [number, number];
  await backend.lagNext('getNotifications', 300);
  phone.dispatch(actions.requestNotifications(0));
  await phone.until((state) => !app.selectors.request(state, notifications.LOAD_NOTIFICATIONS).done);
  phone.dispatch(actions.updateNotificationRead(read));
  phone.dispatch(actions.requestDeleteNotification(deleted));
  await phone.until((state) => app.selectors.request(state, notifications.LOAD_NOTIFICATIONS).done);
  expect(phone.read(selectors.notification, read)?.isRead).toBe(true);
  expect(ids(phone)).not.toContain(deleted);
});

test("opening a document's comments marks their notification as read and closes its popup, but opening the document does not", async () => {
  const phone = await startSubscribed();
  await phone.until(isLoaded);
  const [newestBefore] = ids(phone);
  await backend.comment(ALICE.id);
  await phone.until(() => phone.read(app.selectors.popUpConfig) && ids(phone)[0] !== newestBefore);
  const [newest] = ids(phone) as [number];
  const { docId } = phone.read(selectors.notification, newest)!.documents[0]!;
  const isRead = () => phone.read(selectors.notification, newest)!.isRead;

  phone.dispatch(stats.actions.trackPage('insight', { insightId: docId }));
  expect(isRead()).toBe(false);
  phone.dispatch(stats.actions.trackPage('comments', { docId }));
  expect([isRead(), phone.read(app.selectors.popUpConfig)]).toEqual([true, undefined]);
});

test('a "mark all as read" that is sent over a minute late marks older pages too, but not what arrived meanwhile', async () => {
  await backend.comment(ALICE.id, 60);
  const phone = await start();
  await phone.until((state) => isLoaded(state) && state.notifications.count > 60);
  await backend.makeUnreachable();
  phone.device.connect(false);
  const readAll = actions.requestReadAllNotifications();
  phone.dispatch({ ...readAll, payload: { at: Date.now() - 61_000 } });
  expect(phone.read(selectors.unread)).toEqual([]);
  await backend.comment(ALICE.id);

  await backend.clear();
  phone.device.connect(true);
  await phone.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  const other = await start();
  for (const each of [phone, other])
    await each.until(() => each.read(selectors.unread).length === 1 && each.read(selectors.count) === 1);

  phone.dispatch(actions.requestReadAllNotifications());
  await phone.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  const reads = (await backend.received()).map(({ name }) => name).filter((name) => name.startsWith('read'));
  expect(reads).toEqual(['readNotifications', 'readAllNotification']);
});

test('on return to the app, the list keeps its older pages, but not what was deleted on another device', async () => {
  await backend.comment(ALICE.id, 260);
  const [phone, other] = [await start(), await start()];
  await other.until(isLoaded);
  for (let count = 0; count < 250; count = ids(phone).length) {
    phone.dispatch(actions.requestNotifications());
    await phone.until(() => ids(phone).length > count);
  }
  const before = ids(phone);
  const deleted = ids(other)[20]!;
  other.dispatch(actions.requestDeleteNotification(deleted));
  await other.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  phone.device.moveTo('background');
  phone.device.moveTo('active');
  await phone.until(() => !ids(phone).includes(deleted));
  await phone.until((state) => app.selectors.request(state, notifications.LOAD_NOTIFICATIONS).done);
  expect(ids(phone)).toEqual(before.filter((id) => id !== deleted));
});

describe('pushes', () => {
  const PUSH = { notificationType: 'room', id: '9' };

  /** Registers a deep link route for the test, and a push notification type that opens it. */
  function addPage(phone: RunningApp) {
    phone.router.addRoute('conversationRoom', 'room/:id', ({ id }) => ({ type: 'open room', payload: id }));
    phone.pushes.setRedirects({ room: ({ additionalData }) => `//room/${String(additionalData?.id)}` });
    return phone;
  }
  const rooms = (phone: RunningApp) => phone.sent({ type: 'open room' } as never);
  const hasStarted = (state: RootState) => app.selectors.appStarted(state);

  test('a push tapped while the app is closed opens its screen once, even with an expired token', async () => {
    const first = await start();
    await backend.expireTokens();
    first.device.openingPush = PUSH;
    const phone = addPage(await first.restart({ isAwaited: false }));
    await phone.until(hasStarted);
    await phone.until(() => rooms(phone).length > 0);
    for (let times = 0; times < 3; times += 1) {
      phone.device.moveTo('background');
      phone.device.moveTo('active');
    }
    await new Promise((done) => setTimeout(done, 100));
    expect(rooms(phone)).toEqual(['9']);
  });

  test('a push tapped after the session expired opens its screen after sign-in, but only for its recipient', async () => {
    const refused = {
      status: 403,
      body: { error: 'invalid_grant', error_description: 'Unknown or invalid refresh token.' },
    };
    const isAtSignIn = ({ onboarding }: RootState) => onboarding.stepName !== null;
    const device = createTestDevice();
    for (const [email, opened] of [
      [TRAINER, []],
      [ALICE.email, ['9']],
    ] as const) {
      const first = await start({ device });
      // Each launch refreshes the token. Only the next launch's refresh must fail.
      await first.until((state) => auth.selectors.token(state).expireAt > Date.now());
      await backend.failNext('/oauth/token', refused);
      device.openingPush = { ...PUSH, recipientId: ALICE.id };
      const phone = addPage(await first.restart({ isAwaited: false }));
      await phone.until(isAtSignIn);
      const before = rooms(phone).length;
      const starts = phone.sent(app.actions.startApp).length;
      phone.dispatch(auth.actions.requestLogin({ email, password: 'Lumacrest1!' }));
      await phone.until(auth.selectors.logged);
      phone.dispatch(onboarding.actions.onboardingComplete());
      await phone.until(() => phone.sent(app.actions.startApp).length > starts);
      expect(rooms(phone).slice(before)).toEqual(opened);
      phone.stop();
    }
  });

  test('registers only the signed-in user for pushes, and ignores pushes for the previous user', async () => {
    const device = createTestDevice();
    const phone = addPage(await start({ device, isAwaited: false }));
    await phone.until(hasStarted);
    await phone.until(() => device.pushUser === ALICE.id);
    expect(device.pushTags).toMatchObject({ userId: ALICE.id, loggedIn: true });

    phone.dispatch(app.actions.logout('test'));
    await phone.until(() => device.pushUser === undefined && device.pushTags.loggedIn === false);
    device.openPush(PUSH);
    await phone.until(({ onboarding }) => onboarding.stepName !== null);
    expect(rooms(phone)).toEqual([]);
    phone.stop();

    const next = addPage(await start({ device, as: TRAINER, isAwaited: false }));
    await next.until(() => device.pushUser === '2');
    device.openPush({ ...PUSH, recipientId: ALICE.id });
    device.openPush({ ...PUSH, notificationType: 'toString' });
    device.openPush({ ...PUSH, recipientId: '2', userId: ALICE.id });
    await next.until(() => rooms(next).length > 0);
    expect(rooms(next)).toHaveLength(1);
  });
});

describe('preferences', () => {
  const wants = (phone: RunningApp, name: string) =>
    phone.read(pushNotifications.selectors.notificationPreference, name);
  const want = (phone: RunningApp, name: string, value: boolean) =>
    phone.dispatch(pushNotifications.actions.requestUpdateNotificationPreference(name, value));

  test("a notification setting changed offline reaches the user's other device once the network returns", async () => {
    const phone = await start();
    await phone.until(() => wants(phone, 'newComment'));
    await backend.makeUnreachable();
    want(phone, 'newComment', false);
    await phone.until(() => !wants(phone, 'newComment'));
    await backend.clear();
    await phone.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);

    const other = await start();
    await other.until(() => wants(other, 'newAnswer'));
    expect(wants(other, 'newComment')).toBe(false);
  });

  test('without push permission, changed notification settings are reverted, and several changes show only one alert', async () => {
    const phone = await start();
    await phone.until(() => wants(phone, 'newAnswer') && wants(phone, 'newEvent'));
    phone.device.arePushesAllowed = false;
    await backend.clear();
    for (const name of ['newAnswer', 'newEvent']) want(phone, name, false);
    await phone.until(() => phone.device.alerts.length > 0);
    await phone.until(() => wants(phone, 'newAnswer') && wants(phone, 'newEvent'));
    expect(phone.device.alerts).toHaveLength(1);
    expect((await backend.received()).filter(({ name }) => name === 'UpdateNotificationPreference')).toEqual([]);
  });

  test('a setting that was changed twice offline, and then refused, shows the value that the server has', async () => {
    const phone = await start();
    await phone.until(() => wants(phone, 'newAnswer'));
    await backend.failNext('UpdateNotificationPreference', 'cut', { times: 100 });
    for (const value of [false, true]) {
      want(phone, 'newAnswer', value);
      await phone.until(({ outbox }) =>
        Object.values(outbox.waiting).some(({ content }) => (content as { value: boolean }).value === value),
      );
    }
    await backend.clear();
    await backend.failNext('UpdateNotificationPreference', { message: 'No' });
    await phone.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
    await phone.until(() => wants(phone, 'newAnswer'));
  });
});

test.each([60, 260])('no notification is missing after %i have arrived while the app was closed', async (count) => {
  const device = createTestDevice();
  const before = await start({ device });
  await before.until(isLoaded);
  // Persists the loaded notifications.
  (await before.restart()).stop();
  await backend.comment(ALICE.id, count);
  const phone = await start({ device, as: '' });
  const request = () => phone.read(app.selectors.request, notifications.LOAD_NOTIFICATIONS);
  async function load(skip?: number) {
    const { count: earlier } = request();
    phone.dispatch(actions.requestNotifications(skip));
    await phone.until(() => request().count > earlier && request().done);
  }
  await load(0);
  while (phone.read(selectors.listState) !== 'complete') await load();

  type Received = { me: { receivedNotifications: { id: number }[] } };
  const stored: number[] = [];
  for (let skip = 0; skip === stored.length; skip += 50) {
    const { me } = await phone.ask<Received>(`{ me { receivedNotifications(skip: ${skip}, limit: 50) { id } } }`);
    stored.push(...me.receivedNotifications.map(({ id }) => id));
  }
  expect(ids(phone)).toEqual(stored);
});
