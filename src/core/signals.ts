/** Actions that `src/core` itself needs. `src/state/app.ts` re-exports most of them in its `actions`. */
import { action } from './slice';

/** Persisted values, by slice and field. */
export type StoredState = Partial<Record<string, Record<string, unknown>>>;

/** Rehydrates the store with the persisted state. Dispatched at launch, before any watcher runs. */
export const restored = action('store restored', (state: StoredState) => state);

/** Signs the user out: resets their state, cancels running handlers and reruns start-up. */
export const logout = action('logout', (reason: string = 'Unknown') => ({ reason }));

export const popError = action('pop error', (message: string) => ({ message }));

/** Dispatched when a request's saga throws, so that other sagas stop waiting for the request's result. */
export const handlerFailed = action('handler failed', (request: string, error: unknown) => ({ request, error }));

export const startRequest = action(
  'start request',
  (requestName: string, lockUI: boolean = true, loader: boolean = false) => ({
    requestName,
    lockUI,
    loader,
  }),
);
/** The failure message of a request that was cancelled by a newer request or by a logout. */
export const CANCELLED = 'cancelled';
export const setRequestSuccess = action('set request success', (requestName: string) => ({ requestName }));
export const setRequestFail = action('set request fail', (requestName: string, message: string = 'Error') => ({
  requestName,
  message,
}));
