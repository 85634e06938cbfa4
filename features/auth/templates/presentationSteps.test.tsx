/*
 * Tests the onboarding steps that present content and offer a choice. `showStep` renders a
 * template, and the tests then press buttons and inspect the payloads of dispatched actions
 * through `payloadsOf`. Route buttons are checked through `resetStepData`, which carries the next
 * step inside it, while the terms step is checked through `nextStep` itself. Tests that depend on
 * delays use fake timers.
 */
import { act, screen } from '@testing-library/react-native';
import * as browserAuth from '@/features/auth/data/browserAuth';
import * as onboarding from '@/features/auth/data/onboarding';
import { showStep } from '@/src/app/testing/showStep';
import { AppConstants } from '@/src/core/constants';
import * as app from '@/src/state/app';
import CarouselSwitchTemplate from './CarouselSwitchTemplate';
import PolicyAndTermsTemplate from './PolicyAndTermsTemplate';
import TextSwitchTemplate from './TextSwitchTemplate';

const { nextStep, resetStepData, setHookRunning } = onboarding.actions;
const button = (name: string) => screen.getByRole('button', { name });
/**
 * Labels are given for both buttons and the link in each test, so a missing button can only be due
 * to the routes.
 */
const datas = { slides: [{ title: 'Hello' }], button1Label: 'One', button2Label: 'Two', optionLabel: 'Other' };

// The "Other" link needs no route, so it is present in each case. Routes of { button2: 'b' }
// therefore give two buttons in total, "Two" and "Other".
test.each([
  [{}, []],
  [{ button2: 'b' }, ['Two']],
  [{ button1: 'a', button2: 'b' }, ['One', 'Two']],
])('an onboarding step shows a button for every route in its config: routes %j, buttons %j', async (routes, names) => {
  const { user, payloadsOf } = await showStep(TextSwitchTemplate, { datas, routes });
  for (const name of [...names, 'Other']) await user.press(button(name));
  // Unwraps the `nextStep` action carried by each reset to get the route names in the order of the
  // presses.
  const followed = payloadsOf(resetStepData).map(
    ({ nextAction }) => (nextAction as ReturnType<typeof nextStep>).payload.nextRouteName,
  );
  expect(followed).toEqual([...Object.keys(routes), 'optionButton']);
  expect(screen.getAllByRole('button')).toHaveLength(names.length + 1);
});

test('the carousel’s buttons ignore presses while the app prepares the next onboarding step', async () => {
  const { user, payloadsOf } = await showStep(CarouselSwitchTemplate, {
    datas,
    routes: { button1: 'a' },
    before: [setHookRunning(true)],
  });
  await user.press(button('One'));
  expect(payloadsOf(resetStepData)).toEqual([]);
});

test('an onboarding button shows a spinner when the request that it started is slow', async () => {
  jest.useFakeTimers();
  const { user, happen } = await showStep(TextSwitchTemplate, { datas, routes: { button1: 'a', button2: 'b' } });
  // The press marks "Two" as the button that shows the spinner. The request is then started by
  // hand to control how long it lasts.
  await user.press(button('Two'));
  await happen(app.actions.startRequest('reset step data'));
  // A request that has only just started shows no spinner. It appears once the request counts as
  // slow, which it does after the second that passes below.
  expect(screen.queryByRole('button', { busy: true })).toBeNull();
  await act(async () => jest.advanceTimersByTime(1000));
  expect(screen.getByRole('button', { busy: true, name: 'Two' })).toBeTruthy();
  await happen(app.actions.setRequestSuccess('reset step data'));
  expect(screen.queryByRole('button', { busy: true })).toBeNull();
  jest.useRealTimers();
});

describe('the sign-in button for partner staff', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => {
    // `AppConstants` is shared by all tests, so the values set by `show` are put back along with
    // the real timers.
    jest.useRealTimers();
    Object.assign(AppConstants, { localeCountry: null, KESTOVA: undefined });
  });
  // A case that passes undefined as the URL gets this default, because default parameters replace
  // undefined.
  const show = (localeCountry: string, kestovaLogin?: boolean, url = 'https://kestova.example.com') => {
    Object.assign(AppConstants, { localeCountry, KESTOVA: { url } });
    return showStep(CarouselSwitchTemplate, { datas, metas: { kestovaLogin } });
  };

  // The first case meets all three conditions. Each of the others breaks exactly one of them.
  test.each([
    ['DE', true, undefined, 1],
    ['DE', true, '', 0],
    ['DE', undefined, undefined, 0],
    ['FR', true, undefined, 0],
  ])(
    'is shown only in Germany, and only if the server enables it and the build has its URL: %s, %s, %j: %i button(s)',
    async (country, kestovaLogin, url, times) => {
      await show(country, kestovaLogin, url);
      expect(screen.queryAllByText('kestova_login_button')).toHaveLength(times);
    },
  );

  // The sign-in page is requested in both cases. Only the later move to the next step depends on
  // focus.
  test.each([
    ['still on this step', true, 1],
    ['has left this step', false, 0],
  ])(
    'opens the partner’s sign-in page and, shortly after, the next onboarding step, unless the user has left the step: %s',
    async (_place, isFocused, steps) => {
      const { user, change, payloadsOf } = await show('DE', true);
      await user.press(screen.getByText('kestova_login_button'));
      expect(payloadsOf(browserAuth.actions.requestLogin)).toHaveLength(1);
      // Focus must change after the press but before the timers advance, to hit the gap between
      // the two actions.
      await change({ isFocused });
      await act(async () => jest.advanceTimersByTime(1000));
      expect(payloadsOf(resetStepData)).toHaveLength(steps);
    },
  );
});

test('the terms must be accepted to continue; declining them signs the user out', async () => {
  const { user, payloadsOf } = await showStep(PolicyAndTermsTemplate, { datas: { legal: 'I agree' } });
  const consent = screen.getByRole('checkbox');
  await user.press(button('continue'));
  await user.press(consent);
  // Ticking and unticking proves that Continue follows the current state of the box, not whether
  // it was ever ticked.
  await user.press(consent);
  await user.press(button('continue'));
  expect(payloadsOf(nextStep)).toEqual([]);

  await user.press(consent);
  await user.press(button('continue'));
  expect(payloadsOf(nextStep)).toEqual([{ nextRouteName: 'continue' }]);
  await user.press(button('cancel'));
  expect(payloadsOf(app.actions.logout)).toHaveLength(1);
});
