/**
 * Actions that the foundations themselves send or wait for. The `app` slice keeps what they say
 * and offers them as its own; only `src/core` imports them from here.
 */
import { action } from './slice';

/** Values that were stored on the device, by slice and field. */
export type StoredState = Partial<Record<string, Record<string, unknown>>>;

/** The state that the last run left on the device is back in the store; comes once, before any task runs. */
export const restored = action('store restored', (state: StoredState) => state);

/** The user signs out: the store forgets them, running tasks end, start-up runs again. */
export const logout = action('logout', (reason: string = 'Unknown') => ({ reason }));

export const popError = action('pop error', (message: string) => ({ message }));

/** A handler has thrown: whoever waits for its outcome will not get one. */
export const handlerFailed = action('handler failed', (request: string, error: unknown) => ({ request, error }));

export const startRequest = action(
  'start request',
  (requestName: string, lockUI: boolean = true, loader: boolean = false) => ({
    requestName,
    lockUI,
    loader,
  }),
);
/** What a request says that was ended from outside: by a newer one, or because its user has signed out. */
export const CANCELLED = 'cancelled';
export const setRequestSuccess = action('set request success', (requestName: string) => ({ requestName }));
export const setRequestFail = action('set request fail', (requestName: string, message: string = 'Error') => ({
  requestName,
  message,
}));
