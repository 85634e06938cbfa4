/*
 * Drives the sign-up and sign-in steps through showStep: it types and presses as a user would,
 * then reads the dispatched actions with payloadsOf. Replies are simulated by dispatching success
 * or failure actions through happen, so a form is submitted before its reply is dispatched.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import * as auth from '@/features/auth/data/auth';
import * as onboarding from '@/features/auth/data/onboarding';
import { showStep } from '@/src/app/testing/showStep';
import Auth0EmailSignUpTemplate from './Auth0EmailSignUpTemplate';
import Auth0LoginTemplate from './Auth0LoginTemplate';

const datas = { title: 'Hello', legal: 'I accept', button: 'Sign in', noAccount: 'No account yet' };

test('ticking the terms checkbox submits the sign-up form, unless the password is too short or a sign-up is in flight', async () => {
  const { happen, change, user, payloadsOf } = await showStep(Auth0EmailSignUpTemplate, { datas });
  // A function rather than a value, so that each check reads the payloads dispatched up to that
  // moment.
  const attempts = () => payloadsOf(auth.actions.requestCreateUser);
  const terms = () => screen.getByRole('checkbox');

  await user.type(screen.getByTestId('email'), ' nora@example.com ');
  // Seven characters, counting the space: one too few. The "!" typed later is appended and makes
  // eight.
  await user.type(screen.getByTestId('password'), 'seven 7');
  await user.press(terms());
  expect(screen.getByText('form_min_password')).toBeTruthy();
  expect(attempts()).toEqual([]);

  // Ticking is what submits, so the box is unticked here and ticked again once the password is
  // long enough.
  await user.press(terms());
  await user.type(screen.getByTestId('password'), '!');
  await user.press(terms());
  // The spaces typed around the address are gone from the payload, but the space inside the
  // password is kept.
  const params = { email: 'nora@example.com', password: 'seven 7!' };
  expect(attempts()).toEqual([{ params }]);

  await happen(auth.actions.setFetching(true));
  // The box is ticked at this point: the first press unticks it, and the second would submit again
  // if no sign-up were in flight.
  await user.press(terms());
  await user.press(terms());
  expect(attempts()).toHaveLength(1);

  await happen(auth.actions.createUserFail('unreachable'));
  expect(screen.getByText('auth0_unknown')).toBeTruthy();
  await change({ isFocused: false });
  await change({ isFocused: true });
  expect(screen.queryByText('auth0_unknown')).toBeNull();
});

test('the sign-in step validates its fields, shows the provider’s error and advances after sign-in', async () => {
  const { happen, user, payloadsOf } = await showStep(Auth0LoginTemplate, { datas });
  await user.press(screen.getByRole('button', { name: 'Sign in' }));
  expect(screen.getByText('form_required_email')).toBeTruthy();
  expect(screen.getByText('form_required_password')).toBeTruthy();

  await user.type(screen.getByTestId('email'), 'nora@example.com');
  await user.type(screen.getByTestId('password'), 'secret');
  await fireEvent(screen.getByTestId('password'), 'submitEditing');
  expect(payloadsOf(auth.actions.requestLogin)).toEqual([
    { params: { email: 'nora@example.com', password: 'secret' } },
  ]);

  await happen(auth.actions.loginFail('invalid_grant'));
  expect(await screen.findByText('auth0_unknown')).toBeTruthy();
  // Editing a field is enough to remove the provider's error; no new attempt is needed.
  await user.type(screen.getByTestId('password'), '!');
  expect(screen.queryByText('auth0_unknown')).toBeNull();

  await happen(auth.actions.loginSuccess());
  await screen.findByRole('button', { name: 'Sign in', busy: true });
  expect(payloadsOf(onboarding.actions.nextLogged)).toEqual([{ nextRouteName: 'continue' }]);
});
