import { shareBackend } from '@/backend/testing';
import { createTestDevice } from '@/platform/testing/device';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import { selectors } from './app';
import * as i18nState from './i18nState';
import * as translation from './translation';

const backend = shareBackend();
let app: RunningApp;

test.each([
  ['fr-FR', 'fr'],
  ['pt-BR', 'en'],
])('starts in the device language if it is supported, else in English: %s gives "%s"', async (locale, expected) => {
  const device = createTestDevice();
  device.locale = locale;
  app = await startApp({ backend, device });
  expect(app.read(i18nState.selectors.lang)).toBe(expected);
  expect(app.read(translation.selectors.availableLanguages)).toEqual(['en', 'fr']);
});

test('starts in English if the device language has no translations', async () => {
  await backend.failNext('/static/translation/fr', { status: 404 }, { times: 2 });
  const device = createTestDevice();
  device.locale = 'fr-FR';
  app = await startApp({ backend, device });
  expect(app.read(i18nState.selectors.currentTranslation)).toMatchObject({ moment_locale: 'en' });
});

test("the last of two quick language changes wins, even if the first language's translations arrive later", async () => {
  app = await startApp({ backend });
  await backend.delayNext('/static/translation/fr', 200);
  app.dispatch(translation.actions.setLanguage('fr'));
  app.dispatch(translation.actions.setLanguage('en'));
  await app.until(({ i18nState: { translations } }) => translations.fr);
  expect(app.read(i18nState.selectors.lang)).toBe('en');

  app.dispatch(translation.actions.setLanguage('fr'));
  expect(app.read(i18nState.selectors.lang)).toBe('fr');
});

test('a language chosen while offline loads when the network returns', async () => {
  app = await startApp({ backend });
  await backend.makeUnreachable();
  app.device.connect(false);
  app.dispatch(translation.actions.setLanguage('fr'));
  expect(app.read(selectors.hasRuningRequestUILocked)).toBe(false);

  await backend.clear();
  app.device.connect(true);
  await app.until(({ i18nState: { lang } }) => lang === 'fr');
});

test('starts in the device language even if the config fails to load', async () => {
  await backend.failNext('LoadAppConfig', { message: 'out of order' });
  const device = createTestDevice();
  device.locale = 'fr-FR';
  app = await startApp({ backend, device });
  expect(app.read(i18nState.selectors.lang)).toBe('fr');
  expect(app.read(i18nState.selectors.currentTranslation)).toMatchObject({ moment_locale: 'fr' });
});
