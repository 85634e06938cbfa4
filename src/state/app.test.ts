import { shareBackend } from '@/backend/testing';
import * as meTags from '@/features/people/data/meTags';
import { shareApp } from '@/src/app/testing/shareApp';
import { CANCELLED } from '@/src/core/signals';
import * as app from './app';
import * as appConfig from './appConfig';

const backend = shareBackend();
const phone = shareApp(backend);

test('a user who has refused tracking is asked again, and the new answer is saved; other users are not asked', async () => {
  const refusal = String(phone.read(appConfig.selectors.appConfig).userDenyTracking);
  const isRefused = () => phone.read(meTags.selectors.tagIds).includes(refusal);
  phone.dispatch(app.actions.requestAppPermissions());
  expect(phone.device.alerts).toHaveLength(0);

  const onBackEnd = async () =>
    (await phone.ask<{ me: { tags: { tagId: string }[] } }>('{ me { tags { tagId } } }')).me.tags.some(
      ({ tagId }) => tagId === refusal,
    );
  const allSent = () => phone.until(({ outbox }) => Object.keys(outbox.waiting).length === 0);
  phone.dispatch(meTags.actions.requestSwitchTag(refusal, true));
  await allSent();
  expect([isRefused(), await onBackEnd()]).toEqual([true, true]);
  for (const answer of ['No, thank you', 'Yes, you may']) {
    phone.dispatch(app.actions.requestAppPermissions());
    await phone.until(() => phone.device.alerts.length === 1);
    expect(isRefused()).toBe(true);
    phone.device.alerts[0]!.press(answer);
  }
  await phone.until(() => !isRefused());
  await allSent();
  expect(await onBackEnd()).toBe(false);
});

test('the store records whether a request succeeded, and keeps the message of its last failure', () => {
  const status = () => phone.read(app.selectors.request, 'work');
  expect(status()).toMatchObject({ count: 0, started: false, done: false });
  phone.dispatch(app.actions.startRequest('work'));
  expect(phone.read(app.selectors.hasRuningRequestUILocked)).toBe(true);
  phone.dispatch(app.actions.setRequestFail('work', 'no'));
  phone.dispatch(app.actions.startRequest('work', false));
  phone.dispatch(app.actions.setRequestSuccess('work'));
  expect(status()).toMatchObject({ count: 2, success: true, fail: false, done: true, message: 'no' });
  phone.dispatch(app.actions.clearDoneRequests());
  phone.dispatch(app.actions.setRequestSuccess('work'));
  expect(status()).toMatchObject({ done: true, duration: 0 });
});

test('the state of a paged list, such as "loading" or "failed", comes from its last request, and resets on logout', () => {
  const stateOf = (isComplete = false) => phone.read(app.selectors.listState, 'list', isComplete);
  const { startRequest, setRequestSuccess, setRequestFail } = app.actions;
  expect(stateOf()).toBe('loading');
  const ends = [
    [setRequestFail('list', 'no'), 'failed'],
    [setRequestSuccess('list'), 'waiting'],
    [setRequestFail('list', CANCELLED), 'loading'],
  ] as const;
  for (const [end, expected] of ends) {
    phone.dispatch(startRequest('list', false));
    expect(stateOf(true)).toBe('loading');
    phone.dispatch(end);
    expect(stateOf()).toBe(expected);
  }
  phone.dispatch(setRequestSuccess('list'));
  expect(stateOf(true)).toBe('complete');
  phone.dispatch(app.actions.logout());
  expect(stateOf(true)).toBe('loading');
});
