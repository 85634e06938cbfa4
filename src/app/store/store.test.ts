import { legacy_createStore } from 'redux';
import * as auth from '@/features/auth/data/auth';
import { secrets } from '@/platform/secrets';
import { openStorage } from '@/platform/storage';
import { logout } from '@/src/core/signals';
import * as appCache from '@/src/state/appCache';
import * as appConfig from '@/src/state/appConfig';
import { lifetimes } from './lifetimes';
import { persist } from './persistence';
import { rootReducer } from './reducer';
import { slices } from './slices';

const token = { accessToken: 'a', refreshToken: 'r', idToken: 'i', tokenType: 'Bearer', expireAt: 5 };

async function start(name: string, version = 1) {
  const store = legacy_createStore(rootReducer);
  const persistor = persist(store, { storage: openStorage(name), secrets, version: () => version, delay: 0 });
  await persistor.restore();
  return { store, persistor };
}

test('every slice, or every field of it, has its lifetime', () => {
  expect(Object.keys(lifetimes).sort()).toEqual(Object.keys(slices).sort());
  for (const [name, { initialState }] of Object.entries(slices)) {
    const listed = Object.keys(lifetimes[name]!).filter((key) => typeof (lifetimes[name] as Record<string, unknown>)[key] === 'object');
    if (listed.length > 0) expect([name, ...listed.sort()]).toEqual([name, ...Object.keys(initialState).sort()]);
  }
});

test('the next run finds what this one left, and the token lies apart from the rest, in a keychain that may fail once', async () => {
  const first = await start('restart');
  first.store.dispatch(auth.actions.changeTokenSuccess(token));
  first.store.dispatch(appCache.actions.setValue('persistStartPage', '//chat'));
  await first.persistor.flush();

  jest.spyOn(secrets, 'read').mockRejectedValueOnce(new Error('busy'));
  expect(JSON.stringify(await openStorage('restart').read(await openStorage('restart').keys()))).not.toContain('accessToken');
  const { store } = await start('restart');
  expect(auth.selectors.token(store.getState())).toEqual(token);
  expect(appCache.selectors.keyValue(store.getState(), 'persistStartPage')).toBe('//chat');
});

test('signing out leaves nothing of the user, in the store or on the device', async () => {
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

test('a new layout of the stored state keeps the user signed in and drops what the back end can give again', async () => {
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

test('stored entries that a slice cannot read neither stop the app nor sign its user out', async () => {
  const first = await start('broken');
  first.store.dispatch(auth.actions.changeTokenSuccess(token));
  await first.persistor.flush();
  await openStorage('broken').write({ 'conversations.recentMessages/7': '5' });

  jest.spyOn(console, 'error').mockImplementation(() => {});
  const second = await start('broken');
  expect(auth.selectors.token(second.store.getState())).toEqual(token);
  await second.persistor.flush();
  expect(await openStorage('broken').keys()).not.toContain('conversations.recentMessages/7');
});
