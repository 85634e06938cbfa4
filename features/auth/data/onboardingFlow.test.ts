import { shareBackend } from '@/backend/testing';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import { createTestDevice } from '@/platform/testing/device';
import { type RunningApp, startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import * as translation from '@/src/state/translation';
import * as auth from './auth';
import { actions, selectors, stepOf } from './onboarding';

const backend = shareBackend();

const stepName = (phone: RunningApp) => phone.read(selectors.stepName);
const isIn = (phone: RunningApp) => phone.read(app.selectors.appStarted);
const titleOf = (phone: RunningApp, name: string) =>
  (stepOf(phone.read(selectors.flow), name)!.datas.slides as { title: string }[])[0]!.title;

/** Moves through the onboarding by its buttons, such as "button1", and returns the name of the step reached. */
async function follow(phone: RunningApp, ...routes: string[]) {
  for (const route of routes) {
    const before = phone.read(selectors.history).length;
    phone.dispatch(actions.nextStep(route));
    await phone.until(() => phone.read(selectors.history).length > before);
  }
  return stepName(phone);
}

/** Signs up a new account and advances to the first step after the sign-up. */
async function signUp(email: string, device?: RunningApp['device']) {
  const phone = await startApp({ backend, device });
  await follow(phone, 'button1');
  phone.dispatch(auth.actions.requestCreateUser({ email, password: 'a good password' }));
  await phone.until(() => phone.read(meProfile.selectors.profile).mail === email);
  await follow(phone, 'continue');
  return phone;
}

test('a new user completes onboarding, is greeted by name and enters the app', async () => {
  const phone = await signUp('nora@example.com');
  expect(phone.read(selectors.history)).toEqual(['welcome', 'signup', 'aboutYou']);

  phone.dispatch(actions.resetStepData(meProfile.actions.requestUpdateProfile({ firstName: 'Nora' }, 'about_you')));
  await phone.until(() => phone.read(app.selectors.request, 'about_you').success);
  expect(await follow(phone, 'continue')).toBe('ntmu');
  expect(titleOf(phone, 'ntmu')).toContain('Nora');

  expect(await follow(phone, 'button1', 'button2', 'continue', 'continue')).toBe('biography');
  expect(await follow(phone, 'continue', 'button2')).toBe('completed');
  phone.dispatch(actions.nextStep('button1'));
  await phone.until(() => isIn(phone));

  const later = await phone.restart();
  expect(isIn(later)).toBe(true);
  expect(stepName(later)).toBeNull();
});

test('onboarding asks for the shop’s details if the user’s tags say that they work in a shop', async () => {
  const phone = await signUp('paul@example.com');
  phone.dispatch(
    meTags.actions.loadTagsSuccess([
      { tagId: '15', title: '', clusterId: '1', clusterParentId: '', clusterName: '', clusterDeepness: 0 },
    ]),
  );
  expect(await follow(phone, 'continue', 'button1', 'button2', 'continue', 'continue')).toBe('pointOfSales');
});

test('after going back in the onboarding, the user can choose another button and continue with its step', async () => {
  const phone = await startApp({ backend });
  expect(await follow(phone, 'button2', 'createAccount')).toBe('signup');
  phone.dispatch(actions.goBack());
  expect(stepName(phone)).toBe('login');
  phone.dispatch(actions.goBack());
  phone.dispatch(actions.goBack());
  expect(phone.read(selectors.history)).toEqual(['welcome']);
  expect(await follow(phone, 'button1')).toBe('signup');

  phone.dispatch(actions.nextStep('a route that the step lacks'));
  expect(phone.read(selectors.history)).toEqual(['welcome', 'signup']);
});

test('changing the language translates the onboarding steps; when offline, this happens on reconnect', async () => {
  const phone = await signUp('lena@example.com');
  phone.dispatch(meProfile.actions.requestUpdateProfile({ firstName: 'Lena' }, 'about_you'));
  await phone.until(() => phone.read(app.selectors.request, 'about_you').success);
  await follow(phone, 'continue');
  phone.dispatch(translation.actions.setLanguage('fr'));
  await phone.until(() => /^Ench.* Lena/.test(titleOf(phone, 'ntmu')));

  await backend.makeUnreachable();
  phone.device.connect(false);
  phone.dispatch(translation.actions.setLanguage('en'));
  await phone.until(() => phone.sent(actions.requestLoadFlow).length > 2);
  expect(phone.read(app.selectors.hasRuningRequestUILocked)).toBe(false);
  await backend.clear();
  phone.device.connect(true);
  await phone.until(() => /^Nice.* Lena/.test(titleOf(phone, 'ntmu')));
});

test("after a sign-out, onboarding is in the device's language, not in the last user's", async () => {
  const device = createTestDevice();
  device.locale = 'fr-FR';
  const first = await startApp({ backend, device, as: 'adviser@example.com' });
  first.dispatch(meProfile.actions.requestUpdateProfile({ lang: 'en' }, 'language'));
  await first.until(() => first.read(app.selectors.request, 'language').success);
  const phone = await first.restart();
  await phone.until(() => phone.read(i18nState.selectors.lang) === 'en');
  phone.dispatch(app.actions.logout());
  await phone.until(() => stepName(phone));
  expect(titleOf(phone, 'welcome')).toContain('Bienvenue');
});

test('onboarding resumes at the same step after a restart without cached data, and at the first step after a sign-out', async () => {
  const phone = await signUp('kim@example.com');
  phone.dispatch(meProfile.actions.requestUpdateProfile({ firstName: 'Kim' }, 'about_you'));
  await phone.until(() => phone.read(app.selectors.request, 'about_you').success);
  await follow(phone, 'continue', 'button1');
  // Drops what an update with a new `PERSIST_VERSION` drops.
  phone.dispatch(app.actions.restart(true));
  await phone.until(() => phone.device.restarts > 0);
  const later = await phone.restart();
  expect([stepName(later), later.read(selectors.history)]).toEqual(['invitation', ['aboutYou', 'ntmu', 'invitation']]);
  expect(titleOf(later, 'ntmu')).toContain('Kim');

  later.dispatch(app.actions.logout());
  await later.until(() => stepName(later) === 'welcome');
  expect(later.read(selectors.history)).toEqual(['welcome']);

  await follow(later, 'button2');
  later.dispatch(auth.actions.requestLogin({ email: 'adviser@example.com', password: 'Lumacrest1!' }));
  await later.until(() => later.read(auth.selectors.logged));
  later.dispatch(actions.nextLogged('continue'));
  await later.until(() => isIn(later));
  expect(later.read(meProfile.selectors.profile).mail).toBe('adviser@example.com');
});

test('onboarding can be completed after an app restart between two steps', async () => {
  const phone = await (await signUp('ida@example.com')).restart();
  await follow(phone, 'continue', 'button1', 'button2', 'continue', 'continue', 'continue', 'button2');
  phone.dispatch(actions.nextStep('button1'));
  await phone.until(() => isIn(phone));
});

test('onboarding that was completed on another device does not resume', async () => {
  const phone = await (await signUp('ada@example.com')).restart();
  await phone.ask('mutation { me { setIsOnboard(status: true) } }');
  const later = await phone.restart();
  expect([isIn(later), stepName(later)]).toEqual([true, null]);
});

test('a network failure at the last step keeps the user there, and a retry enters the app', async () => {
  const phone = await signUp('otto@example.com');
  await follow(phone, 'continue', 'button1', 'button2', 'continue', 'continue', 'continue', 'button2');
  await backend.failNext('SetOnboarded');
  phone.dispatch(actions.nextStep('button1'));
  await phone.until(() => phone.read(app.selectors.request, 'set_onboarded').fail);
  expect(stepName(phone)).toBe('completed');
  phone.dispatch(actions.nextStep('button1'));
  await phone.until(() => isIn(phone));
});
