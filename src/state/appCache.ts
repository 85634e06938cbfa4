import { without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';

/** Small values kept under a key, such as the page to start on. Stored on the device, until logout. */
export type AppCacheState = { cache: Readonly<Record<string, { data: unknown }>> };

export const initialState: AppCacheState = { cache: {} };

/** The router path of the screen last shown. */
export const START_PAGE_KEY = 'persistStartPage';

export const actions = {
  setValue: action('set cache value', (key: string, value: unknown) => ({ key, value })),
  deleteKey: action('delete cache key', (key: string) => ({ key })),
  clearAll: action('clear cache'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.setValue, (state, { key, value }) => ({ cache: { ...state.cache, [key]: { data: value } } }));
  on(actions.deleteKey, (state, { key }) => ({ cache: without(state.cache, key) }));
  on(actions.clearAll, () => initialState);
});

type Root = { appCache: AppCacheState };

const entry = (state: Root, key: string) =>
  Object.hasOwn(state.appCache.cache, key) ? state.appCache.cache[key] : undefined;

export const selectors = {
  /** The stored value, or `fallback` for a missing or empty one. */
  keyValue: <T = unknown>(state: Root, key: string, fallback?: T) =>
    (entry(state, key)?.data as T | undefined) || fallback,
  keyExist: (state: Root, key: string) => entry(state, key) !== undefined,
  cache: (state: Root) => state.appCache.cache,
};
