import { shareBackend } from '@/backend/testing';
import { createTestDevice } from '@/platform/testing/device';
import { startApp } from '@/src/app/testing/startApp';
import * as app from './app';
import * as appConfig from './appConfig';
import { toAppConfig } from './appConfigEntries';
import { isOlder } from './isOlder';
import * as translation from './translation';

test.each([
  ['2.3.9', '2.4.0', true],
  ['2.3.9', '3', true],
  ['2.4.0', '2.4.0', false],
  ['2.4.0', '2.4', false],
  ['2.4.0', '2.4.0.1', false],
  ['2.5.0', '2.4.9', false],
  ['2.4.0', undefined, true],
])(
  'tells whether the installed app version is outdated: installed %s, latest %s gives %s',
  (installed, latest, expected) => {
    expect(isOlder(installed, latest)).toBe(expected);
  },
);

test('parses each remote config value by its type, and skips invalid values', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const entry = (config: string, type: string, value: string) => ({ config, type, value });
  const entries = [
    entry('maxUserPerConversation', 'int', '12'),
    entry('userFields', 'json', '[{"value":'),
    entry('supportedLanguages', 'json', '{"en":true}'),
    entry('allowVideos', 'boolean', 'True'),
    entry('allowDownloadVideos', 'boolean', 'true'),
    entry('chatMicroApps', 'string', '[{"name":"poll"},{"name":"battle"}]'),
    entry('defaultHome', 'string', '//home'),
  ];
  const userFields = [{ value: 'firstName' }];
  expect(toAppConfig(entries, { userFields, maxUserPerConversation: 7 })).toMatchObject({
    userFields,
    maxUserPerConversation: 12,
  });
  expect(toAppConfig(entries)).toEqual({
    userFields: [],
    maxUserPerConversation: 12,
    allowVideos: false,
    allowDownloadVideos: true,
    chatMicroApps: ['poll', 'battle'],
    defaultHome: '//home',
  });
});

describe('app updates and remote config', () => {
  const backend = shareBackend({ hasReleaseNotes: true });
  const policy = (isMandatory: boolean) => {
    const own = { latestVersion: '9.0.0', storeUrl: 'https://store.test/lumacrest', isMandatory };
    return backend.failNext('/static/version', { status: 200, body: { ios: own, android: own } }, { times: 9 });
  };

  test('a mandatory app update blocks start-up and shows an alert on every return to the app', async () => {
    await policy(true);
    const started = await startApp({ backend, as: 'adviser@example.com', isAwaited: false });
    const { device } = started;
    await started.until(() => device.alerts.length === 1);
    await started.until(() => !device.isSplashShown);
    for (const _return of [1, 2]) {
      device.moveTo('background');
      device.moveTo('active');
      device.alerts[0]!.press(device.alerts[0]!.labels.at(-1)!);
      await started.until(() => device.alerts.length === 0);
      device.moveTo('background');
      device.moveTo('active');
      await started.until(() => device.alerts.length === 1);
    }
    expect(device.opened).toEqual(['https://store.test/lumacrest', 'https://store.test/lumacrest']);
    expect(started.read(app.selectors.appStarted)).toBe(false);
  });

  test('an optional update leaves the app usable', async () => {
    await policy(false);
    const started = await startApp({ backend, as: 'adviser@example.com' });
    expect(started.read(app.selectors.appStarted)).toBe(true);
    expect(started.device.alerts[0]!.labels).toHaveLength(2);
  });

  test('an app update that was optional before and is now mandatory cannot be postponed', async () => {
    await policy(false);
    const first = await startApp({ backend, as: 'adviser@example.com' });
    await backend.clear();
    await policy(true);
    const started = await first.restart();
    const { device } = started;
    await started.until(() => device.alerts.length > 0);
    expect(device.alerts.map(({ labels }) => labels.length)).toEqual([1]);
  });

  test('a mandatory app update blocks the app even if the server announces it only in English', async () => {
    await backend.failNext('/static/version/fr', { status: 404 }, { times: 9 });
    await policy(true);
    const device = createTestDevice();
    device.locale = 'fr-FR';
    const started = await startApp({ backend, device, isAwaited: false });
    await started.until(({ onboarding }) => device.alerts.length > 0 || onboarding.stepName);
    expect(device.alerts.map(({ labels }) => labels.length)).toEqual([1]);
  });

  test.each([
    ['mandatory', true],
    ['optional', false],
  ])('no longer asks for an app update that the server has withdrawn (%s update)', async (_kind, isMandatory) => {
    await policy(isMandatory);
    const first = await startApp({ backend, as: 'adviser@example.com', isAwaited: false });
    await first.until(() => first.device.alerts.length === 1);
    first.device.alerts.length = 0;
    await backend.clear();
    const started = await first.restart();
    await started.until((state) => app.selectors.request(state, 'load appConfig').done);
    expect(started.device.alerts).toEqual([]);
    expect(started.read(app.selectors.appStarted)).toBe(true);
  });

  test('keeps the previous config when loading fails', async () => {
    const started = await startApp({ backend, as: 'adviser@example.com' });
    const before = started.read(appConfig.selectors.appConfig);
    await backend.failNext('LoadAppConfig', { message: 'out of order' });
    await backend.failNext('/static/version', { status: 500 });
    const answers = started.sent(appConfig.actions.requestLoadAppConfigSuccess).length;
    started.dispatch(appConfig.actions.requestLoadAppConfig());
    await started.until(() => started.sent(appConfig.actions.requestLoadAppConfigSuccess).length > answers);
    expect(started.read(appConfig.selectors.appConfig)).toEqual(before);
  });

  test('the release notes follow the language of the app', async () => {
    const started = await startApp({ backend, as: 'adviser@example.com' });
    const titles = () => started.read(appConfig.selectors.changeLog).changes.map(({ title }) => title);
    await started.until(() => titles().length > 0);
    const before = titles();
    const answers = started.sent(appConfig.actions.requestLoadAppConfigSuccess).length;
    await backend.lagNext('/static/version/en', 500);
    started.dispatch(appConfig.actions.requestLoadAppConfig());
    started.dispatch(translation.actions.setLanguage('fr'));
    await started.until(() => titles()[0] !== before[0]);
    // Wait for the delayed English response. It must not replace the French release notes, which have already loaded.
    await started.until(() => started.sent(appConfig.actions.requestLoadAppConfigSuccess).length > answers);
    expect(titles()).toHaveLength(before.length);
    expect(titles()[0]).not.toBe(before[0]);
  });
});
