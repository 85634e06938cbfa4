import { action, createReducer } from '@/src/core/slice';
import type { DocumentRule } from './documentRules';

/** The server's options for who may read an answer. The `answerPermissions` slice holds the form built from them. */
export type AnswerPermissionsHookState = { permissionsItems: readonly DocumentRule[] };

export const initialState: AnswerPermissionsHookState = { permissionsItems: [] };

export const actions = {
  setPermissionsItems: action('set Permissions Items', (items: readonly DocumentRule[]) => ({ items })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.setPermissionsItems, (_state, { items }) => ({ permissionsItems: items }));
});

type Root = { answerPermissionsHook: AnswerPermissionsHookState };

export const selectors = { permissionsItems: (state: Root) => state.answerPermissionsHook.permissionsItems };
