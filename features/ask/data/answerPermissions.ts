import { createSelector } from 'reselect';
import { action, createReducer } from '@/src/core/slice';
import type { Access, AccessMode } from './askChanges';
import { accessOf, EMPTY_FORM, type PermissionsForm, type SwitchChange } from './documentRules';

/** The visibility settings of the answer being written. The server defines the available options. */
export type AnswerPermissionsState = PermissionsForm & {
  accessMode: AccessMode;
  /** Whether the server's visibility options have been loaded. */
  isKnown: boolean;
  /** The switches that the expert has changed for this answer. `itemsByIds` has the server's initial values. */
  changes: readonly SwitchChange[];
  /** The expert's earlier choice for this answer, if any. It counts while the form has no switch for it. */
  readers?: Access;
};

export const initialState: AnswerPermissionsState = {
  ...EMPTY_FORM,
  accessMode: 'public',
  isKnown: false,
  changes: [],
  readers: undefined,
};

/** Names the request for the server's options, so that the store can track its status. */
export const LOAD_OPTIONS = 'load answer permissions';

export const actions = {
  /** Initialises an answer's visibility settings. `readers` is the expert's earlier choice. */
  start: action('start AnswerPermissions', (readers?: Access) => ({ readers })),
  hookStart: action('hookStart AnswerPermissions'),
  setPermissionsItems: action('set permissionsItems', (form: PermissionsForm) => ({ form })),
  updateToogle: action('update a toggle permissionsItem', (itemId: string, value: boolean) => ({ itemId, value })),
  hookUpdateToogle: action('hook toogle update', (itemId: string, value: boolean) => ({ itemId, value })),
  updateMultiItemsIds: action('update multi item id', (items: readonly SwitchChange[]) => ({ items })),
  updateAccessMode: action('update Access Mode', (accessMode: AccessMode) => ({ accessMode })),
};

type Items = PermissionsForm['itemsByIds'];
function applyChanges(items: Items, changes: readonly SwitchChange[]): Items {
  const changed = changes.flatMap(({ itemId, value }) =>
    items[itemId] ? [[itemId, { ...items[itemId], value }]] : [],
  );
  return { ...items, ...Object.fromEntries(changed) };
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.start, (state, { readers }) => ({
    ...state,
    accessMode: readers?.access ?? 'public',
    changes: [],
    readers,
  }));
  on(actions.setPermissionsItems, (state, { form }) => ({ ...state, ...form, isKnown: true }));
  on(actions.updateMultiItemsIds, (state, { items }) => ({ ...state, changes: [...state.changes, ...items] }));
  on(actions.updateAccessMode, (state, { accessMode }) => ({ ...state, accessMode }));
});

type Root = { answerPermissions: AnswerPermissionsState };

const form = (state: Root) => state.answerPermissions;
const itemsById = createSelector([form], ({ itemsByIds, changes }) => applyChanges(itemsByIds, changes));

export const selectors = {
  itemsById,
  isKnown: (state: Root) => form(state).isKnown,
  accessMode: (state: Root) => form(state).accessMode,
  isChanged: (state: Root) => form(state).changes.length > 0,
  readers: (state: Root) => form(state).readers,
  /** Whether to show the step for choosing who may read the answer. Also true until the options are loaded. */
  hasChoice: (state: Root) => !form(state).isKnown || form(state).groups.length > 0,
  /** The visible groups of switches. A group with a parent switch (`tagMask`) is hidden while that switch is off. */
  groups: createSelector([form, itemsById], ({ groups }, items) =>
    groups.filter(({ tagMask }) => tagMask === undefined || items[tagMask]?.value),
  ),
  /** The visibility settings that are sent with the answer. Undefined if neither a choice nor the options are known. */
  access: createSelector(
    [form, itemsById],
    ({ accessMode, partitionId, isKnown, readers }, itemsByIds): Access | undefined => {
      const chosen = accessOf({ itemsByIds, partitionId }, accessMode);
      if (chosen.rule === 'noRule' && readers && readers.rule !== 'noRule') return { ...readers, access: accessMode };
      return isKnown || accessMode === 'private' ? chosen : undefined;
    },
  ),
};
