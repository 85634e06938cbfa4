import { act, renderHook } from '@testing-library/react-native';
import * as auth from '@/features/auth/data/auth';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as app from '@/src/state/app';
import * as outbox from '@/src/state/outbox';
import { useSignOut } from './useSignOut';

test('a session that ends by force while the user signs out keeps the unsent changes', async () => {
  const { store, payloadsOf, wrapper } = createRecordingStore();
  store.dispatch(auth.actions.loginSuccess());
  store.dispatch(outbox.actions.sendForm('comment', 'Not sent yet'));
  const { result } = await renderHook(useSignOut, { wrapper });

  await act(async () => {
    const signingOut = result.current();
    store.dispatch(app.actions.logout(auth.FORCED_LOGOUT.tokenRejected));
    await signingOut;
  });
  // A second sign-out, chosen by the user, would delete them.
  expect(payloadsOf(app.actions.logout)).toHaveLength(1);
});
