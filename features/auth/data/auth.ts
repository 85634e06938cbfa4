import { createSelector } from 'reselect';
import { action, createReducer } from '@/src/core/slice';
import { decodeJwt } from '@/src/core/jwt';
import { logout } from '@/src/core/signals';

/** Identity provider settings; null until start-up dispatches `init`. */
export type AuthConfig = { domain: string | null; clientId: string | null; connection: string | null };

/** The tokens that authorise back-end requests; empty strings while signed out. */
export type AuthToken = {
  accessToken: string;
  refreshToken: string;
  idToken: string;
  tokenType: string;
  /** Expiry time in milliseconds, by the device's clock. 0 means no token; 1 forces an immediate refresh. */
  expireAt: number;
};
export type Credentials = { email: string; password: string };

export type AuthState = {
  authConfig: AuthConfig;
  token: AuthToken;
  logged: boolean;
  /** True from a sign-out until the next sign-in. */
  isSignedOut: boolean;
  /** The identity provider's error code, such as "invalid_grant". Screens translate it. Null if there is no error. */
  errorMessage: string | null;
  fetching: boolean;
  /** Whether the requested password reset e-mail was sent. Null before a request. */
  mailSent: boolean | null;
  /** The e-mail address last typed on a sign-in screen. Prefills the other sign-in screens. */
  typedEmail: string;
  hasEverBeenAuthentificated: boolean;
  /** Due time of the last automatic logout, which must not repeat. The first due time is skipped. Kept on logout. */
  lastLogout: number | null;
  /** The year of the last automatic logout, if the server schedules one logout a year. Kept on logout. */
  lastYearlyLogout: number | null;
};

/** Reasons for a logout that the user has not chosen. */
export const FORCED_LOGOUT = {
  refreshRejected: 'Refresh token refused',
  scheduled: 'Date limit logout',
  /** The back end has rejected the token. Its message follows. */
  tokenRejected: 'Authentication error',
  accountBlocked: 'Too many wrong passwords',
  /** At start-up, the stored state belongs to a user, but there is no token. */
  tokenLost: 'Not signed in',
};
export const isForcedLogout = (reason: string) =>
  Object.values(FORCED_LOGOUT).some((known) => reason.startsWith(known));

export const initialState: AuthState = {
  authConfig: { domain: null, clientId: null, connection: null },
  token: { accessToken: '', refreshToken: '', idToken: '', tokenType: '', expireAt: 0 },
  logged: false,
  isSignedOut: false,
  errorMessage: null,
  fetching: false,
  mailSent: null,
  typedEmail: '',
  hasEverBeenAuthentificated: false,
  lastLogout: null,
  lastYearlyLogout: null,
};

/** The tokens as the identity provider returns them. */
export type ProviderTokens = Omit<AuthToken, 'expireAt'>;

export const actions = {
  init: action('init auth', (domain: string, clientId: string, connection: string) => ({
    domain,
    clientId,
    connection,
  })),
  requestLogin: action('request login', (params: Credentials) => ({ params })),
  loginSuccess: action('login success'),
  loginFail: action('login fail', (errorMessage: string) => ({ errorMessage })),
  requestChangeToken: action('request change token', (token: ProviderTokens) => token),
  changeTokenSuccess: action('change token success', (token: AuthToken) => token),
  /** Forces a token refresh within a second. */
  forceExpire: action('force expire token'),
  checkToken: action('check token'),
  checkTokenSuccess: action('check token success'),
  refreshTokenSuccess: action('refresh token success'),
  setLastLogout: action('set service config', (lastLogout: number) => ({ lastLogout })),
  setLastYearlyLogout: action('set year of the last yearly logout', (year: number) => ({ year })),
  updateAuth0Roles: action('set roles in auth0', (sens: 'set' | 'add' | 'remove', roles: string[]) => ({
    sens,
    roles,
  })),
  requestCreateUser: action('createUser', (params: Credentials) => ({ params })),
  /** Unused. */
  createUserSuccess: action('create user success'),
  createUserFail: action('create user fail', (errorMessage: string) => ({ errorMessage })),
  resetError: action('reset error'),
  setFetching: action('set fetching', (fetching: boolean) => ({ fetching })),
  resetPassword: action('reset password', (email: string) => ({ email })),
  resetPasswordFail: action('reset password fail', (errorMessage: string) => ({ errorMessage })),
  typeEmail: action('type email', (typedEmail: string) => ({ typedEmail })),
  setMailSent: action('change mailSent state', (value: boolean | null) => ({ value })),
  /** Unused. */
  clearToken: action('clearToken'),
  flagHasEverBeenAuthentificatedToTrue: action('app flag first auth to true'),
};

export const reducer = createReducer(initialState, (on) => {
  on(logout, (state) => ({ ...state, isSignedOut: true }));
  on(actions.init, (state, authConfig) => ({ ...state, authConfig, fetching: false, errorMessage: null }));
  on(actions.loginSuccess, (state) => ({ ...state, logged: true, isSignedOut: false }));
  on(actions.loginFail, (state, { errorMessage }) => ({ ...state, logged: false, errorMessage }));
  on(actions.changeTokenSuccess, (state, token) => ({ ...state, token, logged: true, isSignedOut: false }));
  on(actions.forceExpire, (state) =>
    state.token.expireAt === 0 ? state : { ...state, token: { ...state.token, expireAt: 1 } },
  );
  on(actions.setLastLogout, (state, { lastLogout }) => ({ ...state, lastLogout }));
  on(actions.setLastYearlyLogout, (state, { year }) => ({ ...state, lastYearlyLogout: year }));
  on(actions.createUserSuccess, (state) => ({ ...state, logged: true }));
  on(actions.createUserFail, (state, { errorMessage }) => ({ ...state, logged: false, errorMessage }));
  on(actions.resetPasswordFail, (state, { errorMessage }) => ({ ...state, errorMessage }));
  on(actions.resetError, (state) => ({ ...state, errorMessage: null }));
  on(actions.setFetching, (state, { fetching }) => ({ ...state, fetching }));
  on(actions.typeEmail, (state, { typedEmail }) => ({ ...state, typedEmail }));
  on(actions.setMailSent, (state, { value }) => ({ ...state, mailSent: value }));
  on(actions.clearToken, (state) => ({
    ...state,
    token: initialState.token,
    hasEverBeenAuthentificated: false,
    logged: false,
  }));
  on(actions.flagHasEverBeenAuthentificatedToTrue, (state) => ({ ...state, hasEverBeenAuthentificated: true }));
});

type Root = { auth: AuthState };

const token = (state: Root) => state.auth.token;

export const selectors = {
  authConfig: (state: Root) => state.auth.authConfig,
  token,
  /** The Authorization header: token type, a space and the ID token. A single space while signed out. */
  authorization: createSelector([token], ({ tokenType, idToken }) => `${tokenType} ${idToken}`),
  logged: (state: Root) => state.auth.logged,
  errorMessage: (state: Root) => state.auth.errorMessage,
  fetching: (state: Root) => state.auth.fetching,
  mailSent: (state: Root) => state.auth.mailSent,
  typedEmail: (state: Root) => state.auth.typedEmail,
  hasEverBeenAuthentificated: (state: Root) => state.auth.hasEverBeenAuthentificated,
  lastLogout: (state: Root) => state.auth.lastLogout,
  lastYearlyLogout: (state: Root) => state.auth.lastYearlyLogout,
};

/** Selects the role names from the ID token. */
export const createJwtRolesSelector = () =>
  createSelector([(state: Root) => token(state).idToken], (idToken): readonly string[] => {
    const roles = decodeJwt(idToken)?.['https://roles'];
    return Array.isArray(roles) ? roles.filter((role) => typeof role === 'string') : [];
  });
