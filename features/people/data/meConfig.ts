import { action, createReducer } from '@/src/core/slice';

/** The signed-in user's settings from the server. An empty object until loaded. */
export type MeConfig = {
  /** Whether the user has completed onboarding. */
  isOnboard?: boolean;
  /** The schedule of the automatic sign-out as JSON, e.g. '{"weekDay":1}' for Mondays. Empty means never. */
  autoLogout?: string;
};

/** The signed-in user's settings. Persisted until logout. */
export type MeConfigState = { config: MeConfig };

export const initialState: MeConfigState = { config: {} };

export const actions = {
  requestLoadConfig: action('requestLoadConfig'),
  loadConfigSuccess: action('loadConfigSuccess', (config: MeConfig) => ({ config })),
  loadConfigFail: action('loadConfigFail'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadConfigSuccess, (_, { config }) => ({ config }));
});

type Root = { meConfig: MeConfigState };

export const selectors = { config: (state: Root) => state.meConfig.config };
