import { without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';

/** A small key-value cache, e.g. for the start screen's path. Cleared on logout. */
export type AppCacheState = { cache: Readonly<Record<string, { data: unknown }>> };

export const initialState: AppCacheState = { cache: {} };

/** The cache key for the link path of the last shown screen, which the next launch opens again. */
export const START_PAGE_KEY = 'persistStartPage';

export const actions = {
  setValue: action('set cache value', (key: string, value: unknown) => ({ key, value })),
  deleteKey: action('delete cache key', (key: string) => ({ key })),
  /** Unused. */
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
  /** The cached value, or `fallback` if it is missing or falsy. */
  keyValue: <T = unknown>(state: Root, key: string, fallback?: T) =>
    (entry(state, key)?.data as T | undefined) || fallback,
  keyExist: (state: Root, key: string) => entry(state, key) !== undefined,
  cache: (state: Root) => state.appCache.cache,
};
