import { act, render, screen, userEvent } from '@testing-library/react-native';
import * as me from '@/features/people/data/me';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as app from '@/src/state/app';
import PasswordTemplate from './PasswordTemplate';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function show() {
  const { store, payloadsOf, wrapper } = createRecordingStore();
  // Simulate an error left in the store by an earlier visit to the change password screen.
  store.dispatch(me.actions.ChangePasswordFail('wrong_password'));
  const view = await render(<PasswordTemplate />, { wrapper });
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const type = async (texts: Readonly<Record<string, string>>) => {
    for (const [field, text] of Object.entries(texts)) {
      await user.clear(screen.getByTestId(field));
      if (text) await user.type(screen.getByTestId(field), text);
    }
    await user.press(screen.getByRole('button', { name: 'valide' }));
  };
  return {
    type,
    answer: (
      action: ReturnType<typeof me.actions.ChangePasswordFail> | ReturnType<typeof me.actions.ChangePasswordSuccess>,
    ) => act(async () => void store.dispatch(action)),
    requests: () => payloadsOf(me.actions.requestChangePassword),
    logouts: () => payloadsOf(app.actions.logout).length,
    unmount: view.unmount,
  };
}

test('shows a validation error for missing or mismatched passwords, and sends no request', async () => {
  const { type, requests } = await show();
  expect(screen.queryByText('wrong_password')).toBeNull();
  await type({ current: '', new: 'Abc', confirmed: 'Abc' });
  expect(screen.getByText('old_password')).toBeTruthy();
  await type({ current: 'old', new: '', confirmed: '' });
  expect(screen.getByText('auth0_password_strength_error')).toBeTruthy();
  await type({ new: 'Abc', confirmed: 'Abd' });
  expect(screen.getByText('same_password')).toBeTruthy();
  expect(requests()).toEqual([]);
});

test('keeps the typed passwords when the server rejects the password change, and clears them when it succeeds', async () => {
  const { type, answer, requests } = await show();
  await type({ current: 'old', new: 'Abc', confirmed: 'Abc' });
  expect(requests()).toEqual([{ oldPassword: 'old', newPassword: 'Abc' }]);
  await answer(me.actions.ChangePasswordFail('Password has previously been used'));
  expect(screen.getByText('Password has previously been used')).toBeTruthy();
  expect(screen.queryByText('success_change_mdp')).toBeNull();
  expect(screen.getByTestId('new').props.value).toBe('Abc');

  await type({ current: 'older' });
  await answer(me.actions.ChangePasswordSuccess());
  expect(screen.getByText('success_change_mdp')).toBeTruthy();
  expect(screen.getByTestId('new').props.value).toBe('');
});

test('too many wrong passwords sign the user out after a short delay, unless the user has left the screen by then', async () => {
  for (const leaves of [false, true]) {
    const { type, answer, logouts, unmount } = await show();
    await type({ current: 'old', new: 'Abc', confirmed: 'Abc' });
    await answer(me.actions.ChangePasswordFail('too_many_attempts'));
    expect(screen.getByText('blocked_account_message')).toBeTruthy();
    if (leaves) await unmount();
    await act(async () => jest.advanceTimersByTime(3000));
    expect(logouts()).toBe(leaves ? 0 : 1);
    if (!leaves) await unmount();
  }
});
