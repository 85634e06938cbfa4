import { shareBackend } from '@/backend/testing';
import { startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as navigation from '@/src/state/navigation';
import * as outbox from '@/src/state/outbox';
import { actions, CREATE_CODE, selectors } from './trainerCode';

const backend = shareBackend();

test('a new invite code stays until the user opens the form again, and does not appear after that', async () => {
  const theo = await startApp({ backend, as: 'trainer@example.com' });
  const make = () => theo.dispatch(actions.createTrainerCode({ lang: 'en', tags: [], endDate: null }));
  await backend.lagNext('createTrainerCode', 300);
  make();
  theo.dispatch(navigation.actions.navigate('codeGeneratorCategory'));
  await theo.until((state) => app.selectors.request(state, CREATE_CODE).success && selectors.inviteCodes(state));
  expect(theo.read(selectors.code)).toBeNull();

  make();
  await theo.until(selectors.code);
  theo.dispatch(navigation.actions.navigate('notifications'));
  expect(theo.read(selectors.code)).not.toBeNull();
  theo.dispatch(navigation.actions.navigate('codeGeneratorCategory'));
  expect(theo.read(selectors.code)).toBeNull();
});

test('a deleted invite code disappears at once, also from a list that loads meanwhile, and returns if that is refused', async () => {
  const theo = await startApp({ backend, as: 'trainer@example.com' });
  const load = async () => {
    const count = theo.sent(actions.setInviteCodes).length;
    theo.dispatch(actions.loadInviteCodes());
    await theo.until(() => theo.sent(actions.setInviteCodes).length > count);
    return theo.read(selectors.inviteCodes)!.map(({ inviteId }) => inviteId);
  };
  const [first, ...others] = await load();
  await backend.failNext('deleteInviteCode', { status: 200, body: { data: { invite: { delete: false } } } });
  // Holds the deletion's request back until the list has loaded.
  const listLoaded = Promise.withResolvers<void>();
  const { fetch } = globalThis;
  const network = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    if (String(init?.body).includes('deleteInviteCode')) await listLoaded.promise;
    return fetch(url, init);
  });
  theo.dispatch(actions.deleteInviteCode(first!));
  expect(await load()).toEqual(others);
  listLoaded.resolve();
  await theo.until((state) => selectors.inviteCodes(state)?.length === others.length + 1);
  network.mockRestore();

  theo.dispatch(actions.deleteInviteCode(first!));
  await theo.until((state) => !outbox.selectors.hasWaiting(state));
  expect(await load()).toEqual(others);
});
