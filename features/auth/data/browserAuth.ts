import type { Credentials } from './auth';
import { AppConstants } from '@/src/core/constants';
import { action, createReducer } from '@/src/core/slice';

/** Whether the user signed in as an employee of the partner company, Kestova. Persisted until logout. */
export type BrowserAuthState = { isKestova: boolean };

export const initialState: BrowserAuthState = { isKestova: false };

/** Whether to offer the partner's sign-in: only in Germany, and only if this build has its settings. */
export const isOffered = () => AppConstants.localeCountry === 'DE' && Boolean(AppConstants.KESTOVA?.url);

/** A URL's query parameters, not decoded. A key without a value is `true`. */
export type LinkQuery = Readonly<Record<string, string | true | undefined>>;

/** Name and address of the shop where a partner company's employee works, still URL-encoded. */
export type PointOfSale = { pos?: string; dadd?: string };

const textOf = (value: string | true | undefined) => (typeof value === 'string' ? value : undefined);

export const actions = {
  /** Opens the partner company's sign-in page in the in-app browser. */
  requestLogin: action('requestLogin browser'),
  /** Signs in with the user id and credential from a deep link. */
  requestDirectLogin: action('direct deeplink login', (query: LinkQuery) => ({
    userId: textOf(query.userId) ?? '',
    credential: textOf(query.credential) ?? '',
    params: { pos: textOf(query.pos), dadd: textOf(query.dadd) } as PointOfSale,
  })),
  requestLoginAuth: action('requestLoginAuth browser', (params: Credentials & { toUpdate: PointOfSale }) => ({
    params,
  })),
  setIsKestova: action('setIsKestova', (value: boolean) => ({ value })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.setIsKestova, (_, { value }) => ({ isKestova: value }));
});

type Root = { browserAuth: BrowserAuthState };

export const selectors = { isKestova: (state: Root) => state.browserAuth.isKestova };
