import { legacy_createStore } from 'redux';
import * as auth from '@/features/auth/data/auth';
import * as conversations from '@/features/chat/data/conversations';
import { writeMessage } from '@/features/chat/testing/writeMessage';
import { secrets } from '@/platform/storage/secrets';
import { openStorage } from '@/platform/storage/storage';
import { logout } from '@/src/core/signals';
import * as app from '@/src/state/app';
import * as appCache from '@/src/state/appCache';
import * as appConfig from '@/src/state/appConfig';
import { lifetimeOf, lifetimes } from './lifetimes';
import { NewestEntries } from './NewestEntries';
import { persist } from './persistence';
import { rootReducer } from './reducer';
import { slices } from './slices';
import { UnreadableStorageError } from './storageBackends';

const token = { accessToken: 'a', refreshToken: 'r', idToken: 'i', tokenType: 'Bearer', expireAt: 5 };

async function start(name: string, version = 1, storage = openStorage(name)) {
  const store = legacy_createStore(rootReducer);
  const persistor = persist(store, { storage, secrets, version: () => version, delay: 0 });
  await persistor.restore();
  return { store, persistor };
}

test('`lifetimes.ts` says for every field of the Redux store when to reset and whether to save the field', () => {
  expect(Object.keys(lifetimes).sort()).toEqual(Object.keys(slices).sort());
  for (const [name, { initialState }] of Object.entries(slices)) {
    const listed = Object.entries(lifetimes[name as keyof typeof slices]).flatMap(([field, lifetime]) =>
      typeof lifetime === 'object' ? [field] : [],
    );
    if (listed.length > 0) expect([name, ...listed.sort()]).toEqual([name, ...Object.keys(initialState).sort()]);
  }
});

test('after a restart, the state and the token are restored, even if the keychain fails once', async () => {
  const first = await start('restart');
  first.store.dispatch(auth.actions.changeTokenSuccess(token));
  first.store.dispatch(appCache.actions.setValue('persistStartPage', '//chat'));
  await first.persistor.flush();

  jest.spyOn(secrets, 'read').mockRejectedValueOnce(new Error('busy'));
  expect(JSON.stringify(await openStorage('restart').read(await openStorage('restart').keys()))).not.toContain(
    'accessToken',
  );
  const { store } = await start('restart');
  expect(auth.selectors.token(store.getState())).toEqual(token);
  expect(appCache.selectors.keyValue(store.getState(), 'persistStartPage')).toBe('//chat');
});

test.each(['plain', 'secure'])(
  '%s storage that stays unreadable keeps its content for the next start',
  async (kind) => {
    const name = `unreadable ${kind}`;
    const first = await start(name);
    first.store.dispatch(auth.actions.changeTokenSuccess(token));
    first.store.dispatch(conversations.actions.updateInputDraft('Half a word', '7'));
    await first.persistor.flush();

    jest.spyOn(console, 'warn').mockImplementation(() => {});
    const fail = async () => Promise.reject(new Error('busy'));
    const reading = kind === 'secure' ? jest.spyOn(secrets, 'read').mockImplementation(fail) : undefined;
    const store = legacy_createStore(rootReducer);
    const storage = kind === 'plain' ? { ...openStorage(name), readAll: fail } : openStorage(name);
    const persistor = persist(store, { storage, secrets, version: () => 1, delay: 0 });
    await expect(persistor.restore()).rejects.toThrow(UnreadableStorageError);
    store.dispatch(logout());
    await persistor.flush();
    reading?.mockRestore();

    const state = (await start(name)).store.getState();
    expect([state.auth.token, state.conversations.drafts]).toEqual([token, { 7: { draftInput: 'Half a word' } }]);
  },
);

test('what a failed write did not store is stored by the next write', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const storage = openStorage('full');
  const { store, persistor } = await start('full', 1, storage);
  store.dispatch(auth.actions.changeTokenSuccess(token));
  await persistor.flush();
  jest.spyOn(storage, 'write').mockRejectedValueOnce(new Error('disk full'));
  store.dispatch(conversations.actions.updateInputDraft('Half a word', '7'));
  await persistor.flush();
  store.dispatch(conversations.actions.updateInputDraft('Hello', '8'));
  await persistor.flush();
  expect((await start('full')).store.getState().conversations.drafts).toEqual({
    7: { draftInput: 'Half a word' },
    8: { draftInput: 'Hello' },
  });
});

test('an edit that was sent after a restart is not sent again at later starts', async () => {
  const { actions, selectors } = conversations;
  const first = await start('edit');
  const [older, newest] = [writeMessage(1), writeMessage(2)];
  first.store.dispatch(actions.addMessages('1', [newest, older], { from: 'newest', isSettled: true }));
  first.store.dispatch(actions.eventsMissed());
  const edited = { ...newest, received: false, isSending: true, isTextUnsent: true, isUpdated: true };
  first.store.dispatch(actions.addIncomingMessage(edited));
  await first.persistor.flush();

  const second = await start('edit');
  expect(selectors.sendingMessages(second.store.getState())).toHaveLength(1);
  second.store.dispatch(actions.textArrived(newest.backEndId!, newest.data.text!));
  second.store.dispatch(actions.setResend(newest.backEndId!, false));
  await second.persistor.flush();
  expect(selectors.sendingMessages((await start('edit')).store.getState())).toEqual([]);
});

test("signing out clears the user's data from the store and from storage", async () => {
  const { store, persistor } = await start('logout');
  store.dispatch(auth.actions.changeTokenSuccess(token));
  store.dispatch(auth.actions.setLastLogout(7));
  store.dispatch(appConfig.actions.requestLoadAppConfigSuccess({ defaultHome: '//home' }));
  await persistor.flush();
  store.dispatch(logout());
  await persistor.flush();

  const next = (await start('logout')).store.getState();
  for (const state of [store.getState(), next]) {
    expect(auth.selectors.token(state)).toEqual(auth.initialState.token);
    expect(auth.selectors.lastLogout(state)).toBe(7);
    expect(appConfig.selectors.appConfig(state).defaultHome).toBe('//home');
  }
});

test('signing out also clears what another browser tab has persisted', async () => {
  const [{ store, persistor }, other] = [await start('windows'), await start('windows')];
  store.dispatch(auth.actions.changeTokenSuccess(token));
  other.store.dispatch(appCache.actions.setValue('persistStartPage', '//chat'));
  await other.persistor.flush();
  other.persistor.stop();
  store.dispatch(logout());
  await persistor.sweep();
  expect(appCache.selectors.cache((await start('windows')).store.getState())).toEqual({});
});

test('ignores a draft that a screen saves after sign-out', () => {
  const store = legacy_createStore(rootReducer);
  const write = (text: string) => store.dispatch(conversations.actions.updateInputDraft(text, '7'));
  const written = () => store.getState().conversations.drafts['7']?.draftInput;
  store.dispatch(auth.actions.changeTokenSuccess(token));
  write('Half a wo');
  store.dispatch(logout());
  write('Half a word');
  store.dispatch(auth.actions.changeTokenSuccess(token));
  expect(written()).toBeUndefined();
  write('Hello');
  expect(written()).toBe('Hello');
});

test('a language change clears cached back-end content, but not the session and drafts', () => {
  const store = legacy_createStore(rootReducer);
  store.dispatch(auth.actions.changeTokenSuccess(token));
  store.dispatch(appCache.actions.setValue('persistStartPage', '//chat'));
  store.dispatch(conversations.actions.addConversation({ conversationId: '7', type: 'MONO' }));
  store.dispatch(conversations.actions.updateInputDraft('Half a word', '7'));
  store.dispatch(app.actions.clearPersist());

  const state = store.getState();
  expect([appCache.selectors.cache(state), state.conversations.conversationsByIds]).toEqual([{}, {}]);
  expect([auth.selectors.token(state), state.conversations.drafts]).toEqual([
    token,
    { 7: { draftInput: 'Half a word' } },
  ]);
});

test('raising the persisted state version keeps the user signed in and drops cached data', async () => {
  const first = await start('layout', 1);
  first.store.dispatch(auth.actions.changeTokenSuccess(token));
  first.store.dispatch(appCache.actions.setValue('persistStartPage', '//chat'));
  await first.persistor.flush();

  await start('layout', 2);
  const { store } = await start('layout', 2);
  expect(auth.selectors.logged(store.getState())).toBe(true);
  expect(auth.selectors.token(store.getState())).toEqual(token);
  expect(appCache.selectors.cache(store.getState())).toEqual({});
});

test('a restart with the cache cleared keeps the session and drafts', async () => {
  const { store, persistor } = await start('fresh');
  store.dispatch(auth.actions.changeTokenSuccess(token));
  store.dispatch(appCache.actions.setValue('persistStartPage', '//chat'));
  store.dispatch(conversations.actions.updateInputDraft('Half a word', '7'));
  await persistor.flush();
  await persistor.dropCachedData();

  const state = (await start('fresh')).store.getState();
  expect([auth.selectors.token(state), appCache.selectors.cache(state)]).toEqual([token, {}]);
  expect(state.conversations.drafts['7']).toEqual({ draftInput: 'Half a word' });
});

test('drops malformed persisted values and restores the rest', async () => {
  const first = await start('broken');
  first.store.dispatch(auth.actions.changeTokenSuccess(token));
  await first.persistor.flush();
  const draft = { draftInput: 'Half a word' };
  await openStorage('broken').write({
    'me.userId': '"7"',
    'conversations.conversationsIds': '{"0":"7"}',
    'conversations.recentMessages/7': '5',
    'conversations.recentMessages/8': '[{"messageId":"1"}]',
    'conversations.drafts/7': 'null',
    'conversations.drafts/8': JSON.stringify(draft),
    'appConfig.config': '[1]',
    'meProfile.profile': 'no JSON',
  });

  const { store, persistor } = await start('broken');
  const state = store.getState();
  expect([state.auth.token, state.me.userId, state.conversations.drafts]).toEqual([token, '7', { 8: draft }]);
  expect([state.conversations.conversationsIds, state.conversations.recentMessages]).toEqual([[], {}]);
  expect([state.appConfig.config, state.meProfile.profile]).toEqual([appConfig.initialState.config, {}]);
  await persistor.flush();
  expect(await openStorage('broken').keys()).not.toContain('conversations.recentMessages/7');
});

test('when a map has more entries than the limit, only the most recently changed entries are persisted', async () => {
  const texts = (keys: string[]) => Object.fromEntries(keys.map((key) => [`read/${key}`, `"${key}"`]));
  const first = new NewestEntries('read', 3);
  const device = new Map<string, string>();
  const bring = (entries: NewestEntries, written: string[], removed: string[] = []) => {
    const change = entries.crop({ written: texts(written), removed });
    for (const key of change.removed) device.delete(key);
    for (const [key, text] of Object.entries(change.written)) device.set(key, text);
    return [...device.keys()].sort();
  };
  expect(bring(first, ['9', '5', '7'])).toEqual(['read/5', 'read/7', 'read/9']);
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 1000);
  expect(bring(first, ['5'])).toEqual(['read/5', 'read/7', 'read/9']);

  const next = new NewestEntries('read', 3);
  expect(next.read({ other: '1', ...Object.fromEntries(device) })).toEqual({ other: '1', ...texts(['5', '7', '9']) });
  expect(bring(next, ['1', '2'])).toEqual(['read/1', 'read/2', 'read/5']);
  expect(bring(next, ['3'], ['read/1'])).toEqual(['read/2', 'read/3', 'read/5']);
});

test('of a full calendar, the events nearest to today are persisted', () => {
  const { timeOf } = lifetimeOf('objectCore', 'fullById');
  const dates = { lastYear: -365, now: -3, tomorrow: 1, nextMonth: 30 };
  const events = Object.entries(dates).map(([name, days]) => {
    const eventDateStart = new Date(Date.now() + days * 86_400_000).toISOString();
    const eventDateEnd = new Date(Date.now() + (days + 4) * 86_400_000).toISOString();
    return [`events/${name}`, JSON.stringify({ eventDateStart, eventDateEnd })];
  });
  const { written } = new NewestEntries('events', 2, timeOf).crop({ written: Object.fromEntries(events), removed: [] });
  expect(Object.keys(written)).toEqual(['events/now', 'events/tomorrow']);
});
