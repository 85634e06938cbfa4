import { shareBackend } from '@/backend/testing';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import { shareApp } from '@/src/app/testing/shareApp';
import { startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import * as network from '@/src/state/network';
import * as outbox from '@/src/state/outbox';
import { actions, SAVE_SETTINGS, selectors, sendMail } from './profile';
import { mail } from './profileChanges';

const backend = shareBackend();
const alice = shareApp(backend);

async function save(...settings: Parameters<typeof actions.requestSaveSettings>) {
  const { count } = alice.read(app.selectors.request, SAVE_SETTINGS);
  alice.dispatch(actions.requestSaveSettings(...settings));
  await alice.until(
    (state) =>
      app.selectors.request(state, SAVE_SETTINGS).count > count && app.selectors.request(state, SAVE_SETTINGS).done,
  );
  return alice.read(app.selectors.request, SAVE_SETTINGS);
}

test('switches the app language only after the profile is saved', async () => {
  await backend.failNext('UpdateMeProfile', { message: 'out of order' });
  expect((await save('profile', { lang: 'fr' }, true)).fail).toBe(true);
  expect([alice.read(i18nState.selectors.lang), alice.read(selectors.needRefresh)]).toEqual(['en', 'none']);

  expect((await save('profile', { lang: 'fr', resume: 'Bonjour' }, true)).success).toBe(true);
  await alice.until((state) => i18nState.selectors.lang(state) === 'fr');
  expect([alice.read(meProfile.selectors.profile).resume, alice.read(selectors.needRefresh)]).toEqual([
    'Bonjour',
    'refresh',
  ]);
  await alice.until((state) => me.selectors.shortBio(state).startsWith('Conseil'));
  await save('profile', { lang: 'en' }, false);
});

test('settings are sent to the server only if their type is "profile", "tags" or "both", not e.g. "info"', async () => {
  alice.dispatch(meTags.actions.addTag({ tagId: '15' }));
  expect((await save('info', { city: 'Nantes' }, false)).success).toBe(true);
  expect((await backend.received()).filter(({ name }) => ['UpdateMeProfile', 'AddMeTags'].includes(name))).toEqual([]);
  alice.dispatch(meTags.actions.clearSelection());
});

test("a changed shop is saved and shown under the user's name, but a role that requires an invitation is rejected", async () => {
  const [opera, marais] = [{ tagId: '401' }, { tagId: '402', parentTagId: '201' }];
  alice.dispatch(meTags.actions.removeTag(opera));
  alice.dispatch(meTags.actions.addTag(marais));
  expect((await save('both', {}, false)).success).toBe(true);
  await alice.until((state) => me.selectors.shortBio(state).endsWith('Lumacrest Marais'));
  expect((await backend.received()).map(({ name }) => name).filter((name) => /^(Add|Remove)MeTags/.test(name))).toEqual(
    ['RemoveMeTags', 'AddMeTags'],
  );

  const administrator = { tagId: '8' };
  alice.dispatch(meTags.actions.addTag(administrator));
  expect((await save('tags', {}, false)).message).toBe('This takes an invitation: Administrator');
  alice.dispatch(meTags.actions.removeTag(administrator));
});

test('saving the tags of a profile section keeps an unsaved choice in the settings, and notes a needed restart', async () => {
  const lyon = { tagId: '202' };
  alice.dispatch(actions.changeRefreshStatus('none'));
  alice.dispatch(meTags.actions.addTag(lyon));
  alice.dispatch(actions.requestSaveTags('interests', { added: ['326'], removed: [] }, true));
  await alice.until((state) => selectors.needRefresh(state) === 'refresh');
  expect(alice.read(meTags.selectors.tagIds)).toContain('326');
  expect(alice.read(meTags.selectors.currentAddSelection)).toEqual([lyon]);
  alice.dispatch(meTags.actions.clearSelection());
});

test('the app restarts for a setting that was saved after its screen had closed, but not while offline', async () => {
  const { device } = alice;
  alice.dispatch(actions.changeRefreshStatus('none'));
  alice.dispatch(actions.requestSaveSettings('profile', { city: 'Metz' }, true));
  alice.dispatch(actions.requestRestart());
  await alice.until(() => device.alerts.length === 1);
  device.connect(false);
  await alice.until((state) => !network.selectors.isConnected(state));
  device.alerts[0]!.press('OK');
  await alice.until((state) => selectors.needRefresh(state) === 'refresh');
  alice.dispatch(actions.requestRestart());
  expect([device.alerts, device.restarts]).toEqual([[], 0]);

  device.connect(true);
  await alice.until(network.selectors.isConnected);
  alice.dispatch(actions.requestRestart());
  await alice.until(() => device.alerts.length === 1);
  device.alerts[0]!.press('OK');
  await alice.until(() => device.restarts === 1);
});

test('removing a role tag revokes its permissions immediately', async () => {
  const theo = await startApp({ backend, as: 'trainer@example.com' });
  const mayInvite = () => theo.read(grants.selectors.hasGrant, 'manageInvite');
  await theo.until(mayInvite);
  theo.dispatch(meTags.actions.addTag({ tagId: '15' }));
  theo.dispatch(meTags.actions.removeTag({ tagId: '9' }));
  theo.dispatch(actions.requestSaveSettings('tags', {}, false));
  await theo.until(() => !mayInvite());
});

test('keeps a help question as a draft until it is sent, and a retry sends no duplicate email', async () => {
  alice.dispatch(mail.write('help', 'Where is my badge?'));
  await backend.failNext('mailTemplate', 'lost', { times: 10 });
  alice.dispatch(actions.requestSendMailTemplate('Where is my badge?', 'help'));
  await alice.until((state) => app.selectors.request(state, sendMail('help')).fail);
  expect(alice.read(mail.written, 'help')).toBe('Where is my badge?');
  expect(alice.read(outbox.selectors.hasUnsent)).toBe(true);

  const mails = async () => (await backend.received()).filter(({ kind }) => kind === 'mail');
  expect(await mails()).toHaveLength(1);
  await backend.clear();
  alice.dispatch(actions.requestSendMailTemplate('Where is my badge?', 'help'));
  await alice.until((state) => app.selectors.request(state, sendMail('help')).success);
  expect(alice.read(mail.written, 'help')).toBeUndefined();
  expect(await mails()).toEqual([]);
});
