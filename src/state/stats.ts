import { action, createReducer } from '@/src/core/slice';

/** The environment name sent with telemetry events. Not persisted. */
export type StatsState = { env: string };

export const initialState: StatsState = { env: 'unknow_env' };

export const actions = {
  init: action('init stats', (env: string) => ({ env })),
  trackPage: action('trackPage', (pageName: string, params?: Readonly<Record<string, unknown>> | null) => ({
    pageName,
    params,
  })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.init, (state, { env }) => ({ ...state, env }));
});

type Root = { stats: StatsState };

export const selectors = { env: (state: Root) => state.stats.env };
