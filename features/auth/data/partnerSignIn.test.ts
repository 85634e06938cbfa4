/*
 * Takes the partner sign-in through a fully started app that talks to a shared test back end. A
 * helper posts a staff member's id and PIN to the partner's page and reads where the answer
 * redirects to. That URL then reaches the app as the result of the sign-in page, as a deep link,
 * or both. Sign-in runs asynchronously, so the tests wait for a state or a sent action before they
 * go on.
 */
import { shareBackend } from '@/backend/testing';
import * as meProfile from '@/features/people/data/meProfile';
import { createTestDevice } from '@/platform/testing/device';
import { startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as auth from './auth';
import * as browserAuth from './browserAuth';
import { actions, selectors } from './onboarding';

const backend = shareBackend();

/** Signs in on the partner's web page and returns the redirect URL. */
async function leavePartnerPage(page: string): Promise<string> {
  // With `redirect: 'manual'` fetch returns the redirect answer itself. If it followed the
  // redirect, the `location` header read below would be gone.
  const answer = await fetch(page, {
    method: 'POST',
    body: new URLSearchParams({ userId: '70001', pin: '2468' }),
    redirect: 'manual',
  });
  return answer.headers.get('location')!;
}

test('partner staff sign in on the partner’s web page and get the partner’s onboarding steps', async () => {
  const device = createTestDevice();
  device.leaveSignInPage = async (page) => {
    const redirectUrl = await leavePartnerPage(page);
    // Android also delivers the redirect URL as a deep link.
    device.follow(redirectUrl);
    return redirectUrl;
  };
  const phone = await startApp({ backend, device });
  phone.dispatch(browserAuth.actions.requestLogin());
  await phone.until(() => phone.sent(auth.actions.loginSuccess).length > 0);
  expect(phone.read(browserAuth.selectors.isKestova)).toBe(true);
  // The redirect URL arrived twice, as a deep link and as the return value, but it may lead to
  // only one authentication request.
  expect(phone.sent(browserAuth.actions.requestLoginAuth)).toHaveLength(1);
  await phone.until(() => phone.read(meProfile.selectors.profile).pointOfSales === 'Kestova Alexanderplatz');
  expect(phone.read(meProfile.selectors.profile)).toMatchObject({
    firstName: 'Paula',
    posAddress: 'Alexanderplatz 9, 10178 Berlin',
  });

  phone.dispatch(actions.nextStep('button2'));
  await phone.until(() => phone.read(selectors.stepName) === 'login');
  phone.dispatch(actions.nextLogged('continue'));
  await phone.until(() => phone.read(selectors.stepName) === 'policyKestova');

  // Drops what an update with a new `PERSIST_VERSION` drops.
  phone.dispatch(app.actions.restart(true));
  await phone.until(() => device.restarts > 0);
  const later = await phone.restart();
  // Both the step and the partner flag have to outlive the restart, or partner staff would
  // continue with the wrong steps.
  expect([later.read(selectors.stepName), later.read(browserAuth.selectors.isKestova)]).toEqual([
    'policyKestova',
    true,
  ]);

  later.dispatch(app.actions.logout());
  expect(later.read(browserAuth.selectors.isKestova)).toBe(false);
});

test('closing the partner’s sign-in page leaves the user signed out', async () => {
  const phone = await startApp({ backend });
  phone.dispatch(browserAuth.actions.requestLogin());
  await phone.until(() => phone.read(app.selectors.request, 'login').fail);
  expect(phone.read(auth.selectors.logged)).toBe(false);
});

test('a deep link from the partner’s sign-in page signs the user in, but not if the credential in the link is wrong', async () => {
  const link = await leavePartnerPage(backend.environment.KESTOVA!.url);
  const device = createTestDevice();
  // Replaces the value up to the next `&` and keeps the other parameters: `credential=abc&x=1`
  // becomes `credential=guessed&x=1`.
  device.openingLink = link.replace(/credential=[^&]*/, 'credential=guessed');
  const stranger = await startApp({ backend, device });
  expect(stranger.read(auth.selectors.logged)).toBe(false);
  expect(stranger.read(auth.selectors.errorMessage)).toBe('invalid_grant');
  await stranger.until(() => stranger.read(app.selectors.bannerConfig)?.text === 'link_login_failed');

  // The genuine link still works in the same running app, so the failed attempt must not block a
  // later one.
  device.follow(link);
  await stranger.until(() => stranger.read(auth.selectors.logged));
});
