import { action, createReducer } from '@/src/core/slice';

/** The signed-in user's identity. Persisted until logout. */
export type MeState = {
  userId: string | null;
  /** The subtitle shown under the user's name. */
  shortBio: string;
  /** Whether the user may access the back office. Undefined until loaded. */
  boGranted?: boolean;
  /** Result of the last password change: "" for none, "DONE", or the error. */
  messageChangePassword: string;
};

export const initialState: MeState = { userId: null, shortBio: '', boGranted: undefined, messageChangePassword: '' };

export const actions = {
  updateLogged: action('User Looged'),
  requestloadUserId: action('Load User Id'),
  loadUserIdSuccess: action('Load User Id Success', (userId: string, shortBio: string, boGranted: boolean) => ({
    userId,
    shortBio,
    boGranted,
  })),
  loadUserIdFail: action('Load User Id Fail', (message: string) => ({ message })),
  requestRemoveAccount: action('remove account'),
  requestChangePassword: action('change password', (oldPassword: string, newPassword: string) => ({
    oldPassword,
    newPassword,
  })),
  ChangePasswordFail: action<string>('change password faill'),
  ChangePasswordSuccess: action('change password success'),
  resetChangePassword: action('reset component'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadUserIdSuccess, (state, loaded) => ({ ...state, ...loaded }));
  on(actions.ChangePasswordFail, (state, messageChangePassword) => ({ ...state, messageChangePassword }));
  on(actions.ChangePasswordSuccess, (state) => ({ ...state, messageChangePassword: 'DONE' }));
  on(actions.resetChangePassword, (state) => ({ ...state, messageChangePassword: '' }));
});

/** The key of the loading state while the account is being deleted. */
export const REMOVE_ACCOUNT = 'remove account';

type Root = { me: MeState };

export const selectors = {
  userId: (state: Root) => state.me.userId,
  shortBio: (state: Root) => state.me.shortBio,
  messageChangePassword: (state: Root) => state.me.messageChangePassword,
  isBoGranted: (state: Root) => state.me.boGranted === true,
};
