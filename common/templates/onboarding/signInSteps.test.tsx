import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore, type UnknownAction } from 'redux';
import * as auth from '@/features/auth/data/auth';
import * as onboarding from '@/features/auth/data/onboarding';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { rootReducer } from '@/src/app/store/reducer';
import Auth0EmailSignUpTemplate from './Auth0EmailSignUpTemplate';
import Auth0LoginTemplate from './Auth0LoginTemplate';

const datas = { title: 'Hello', legal: 'I accept', button: 'Sign in', noAccount: 'No account yet' };

/** Shows a step alone, and records what it asks for. */
async function show(Template: ComponentType<OnboardingTemplateProps<never>>) {
  const sent: UnknownAction[] = [];
  const store = legacy_createStore((state: ReturnType<typeof rootReducer> | undefined, action: UnknownAction) => {
    sent.push(action);
    return rootReducer(state, action);
  });
  const props = { isFocused: true, datas, metas: {}, routes: {}, closeKeyboard: () => {}, stepName: 'step' } as OnboardingTemplateProps<never>;
  await render(
    <Provider store={store}>
      <Template {...props} />
    </Provider>,
  );
  const happen = (action: UnknownAction) => act(async () => void store.dispatch(action));
  return { happen, user: userEvent.setup(), payloadsOf: (type: string) => sent.filter((action) => action.type === type).map(({ payload }) => payload) };
}

test('an account is made when the terms are accepted, once, and not with a short password', async () => {
  const { happen, user, payloadsOf } = await show(Auth0EmailSignUpTemplate as never);
  const attempts = () => payloadsOf(auth.actions.requestCreateUser.type);
  const terms = () => screen.getByRole('checkbox');

  await user.type(screen.getByTestId('email'), ' nora@example.com ');
  await user.type(screen.getByTestId('password'), 'seven 7');
  await user.press(terms());
  expect(screen.getByText('form_min_password')).toBeTruthy();
  expect(attempts()).toEqual([]);

  await user.press(terms());
  await user.type(screen.getByTestId('password'), '!');
  await user.press(terms());
  const params = { email: 'nora@example.com', password: 'seven 7!' };
  expect(attempts()).toEqual([{ params }]);

  await happen(auth.actions.setFetching(true));
  await user.press(terms());
  await user.press(terms());
  expect(attempts()).toHaveLength(1);
});

test('the sign-in step checks its fields, shows the provider’s refusal and moves on once somebody is signed in', async () => {
  const { happen, user, payloadsOf } = await show(Auth0LoginTemplate as never);
  await user.press(screen.getByRole('button', { name: 'Sign in' }));
  expect(screen.getByText('form_required_email')).toBeTruthy();
  expect(screen.getByText('form_required_password')).toBeTruthy();

  await user.type(screen.getByTestId('email'), 'nora@example.com');
  await user.type(screen.getByTestId('password'), 'secret');
  await fireEvent(screen.getByTestId('password'), 'submitEditing');
  expect(payloadsOf(auth.actions.requestLogin.type)).toEqual([{ params: { email: 'nora@example.com', password: 'secret' } }]);

  await happen(auth.actions.loginFail('invalid_grant'));
  expect(await screen.findByText('auth0_unknown')).toBeTruthy();

  await happen(auth.actions.loginSuccess());
  await screen.findByRole('button', { name: 'Sign in', busy: true });
  expect(payloadsOf(onboarding.actions.nextLogged.type)).toEqual([{ nextRouteName: 'continue' }]);
});
