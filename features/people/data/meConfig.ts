import { action, createReducer } from '@/src/core/slice';

/** The signed-in user's own settings as the back end keeps them; an empty record until loaded. */
export type MeConfig = {
  /** They have been through the onboarding steps. */
  isOnboard?: boolean;
  /** When to sign them out, as a JSON text; empty for never. */
  autoLogout?: string;
};

/** Stored on the device, until logout. */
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
