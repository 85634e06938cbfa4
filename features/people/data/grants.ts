import { action, createReducer } from '@/src/core/slice';

/** The signed-in user's permissions, by grant name. Kept until logout. */
export type GrantsState = { status: Readonly<Record<string, boolean>> };

export const initialState: GrantsState = { status: {} };

export const actions = {
  requestLoadGrants: action('request load grants'),
  loadGrantsSuccess: action('load grants success', (status: Readonly<Record<string, boolean>>) => ({ status })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadGrantsSuccess, (_, { status }) => ({ status }));
});

type Root = { grants: GrantsState };

export const selectors = {
  hasGrant: (state: Root, name: string) =>
    Object.hasOwn(state.grants.status, name) && state.grants.status[name] === true,
  allGrants: (state: Root) => state.grants.status,
};
