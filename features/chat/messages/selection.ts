import { useCallback, useReducer } from 'react';
import { useSelect } from '@/src/state/storeHooks';
import { selectors } from '../data/conversations';

/** Why a message is selected: `UPDATE` to edit it, `DELETE` for all else, e.g. forwarding. `CREATION` is unused. */
export const MESSAGE_ACTIONS = { CREATION: 1, UPDATE: 2, DELETE: 3 } as const;
export type MessageAction = (typeof MESSAGE_ACTIONS)[keyof typeof MESSAGE_ACTIONS];

export type SelectedMessage = { id: string; isOwner: boolean };

/** The room's selected messages, plus the composer's text, because editing a message replaces that text. */
export type Selection = {
  input: string;
  /** The selected messages, in selection order. During an edit, only the edited message. */
  entries: readonly SelectedMessage[];
  isEditing: boolean;
  /** The edited message's text before the edit. */
  original: string;
  /** What the composer held before the user began editing a sent message. Restored when the edit ends. */
  aside: string;
};

export const NOTHING_SELECTED: Selection = { input: '', entries: [], isEditing: false, original: '', aside: '' };

type Request = { id: string; action?: MessageAction; text?: string; isOwner?: boolean };
type Step = { write: string } | { toggle: Request } | { forget: readonly string[] } | 'end';

const end = ({ input, isEditing, aside }: Selection): Selection => ({
  ...NOTHING_SELECTED,
  input: isEditing ? aside : input,
});

/** Selects or deselects a message. Deselecting the edited message ends the edit. */
export function toggle(
  selection: Selection,
  { id, action = MESSAGE_ACTIONS.DELETE, text, isOwner = false }: Request,
): Selection {
  const { entries, isEditing } = selection;
  if (entries.some((entry) => entry.id === id)) {
    const others = entries.filter((entry) => entry.id !== id);
    return isEditing || others.length === 0 ? end(selection) : { ...selection, entries: others };
  }
  const before = isEditing ? end(selection) : selection;
  if (action !== MESSAGE_ACTIONS.UPDATE) return { ...before, entries: [...before.entries, { id, isOwner }] };
  const input = text || before.input;
  return { input, entries: [{ id, isOwner }], isEditing: true, original: input, aside: before.input };
}

/** Deselects deleted messages. If the user was editing a deleted message, the composer keeps the text. */
export function forget(selection: Selection, deletedIds: readonly string[]): Selection {
  const entries = selection.entries.filter(({ id }) => !deletedIds.includes(id));
  if (entries.length > 0) return { ...selection, entries };
  return { ...NOTHING_SELECTED, input: [selection.aside, selection.input].filter(Boolean).join('\n') };
}

function reduce(selection: Selection, step: Step): Selection {
  if (step === 'end') return end(selection);
  if ('forget' in step) return forget(selection, step.forget);
  return 'write' in step ? { ...selection, input: step.write } : toggle(selection, step.toggle);
}

/** The room's selected messages and composer text. All callbacks are stable, so that typing re-renders no message. */
export function useSelection(draft = '') {
  const [selection, dispatch] = useReducer(reduce, { ...NOTHING_SELECTED, input: draft });
  const deletedIds = useSelect(selectors.deletedMessageIds);
  if (selection.entries.some(({ id }) => deletedIds.includes(id))) dispatch({ forget: deletedIds });
  return {
    ...selection,
    /** The text to save as the draft. During an edit, this is what the user had typed before the edit. */
    draft: selection.isEditing ? selection.aside : selection.input,
    setInput: useCallback((input: string) => dispatch({ write: input }), []),
    /** Selects or deselects a message; called by the message rows. */
    handleSelect: useCallback(
      (id: string, action?: MessageAction, text?: string, isOwner?: boolean) =>
        dispatch({ toggle: { id, action, text, isOwner } }),
      [],
    ),
    /** Call after editing, deleting or forwarding the selected messages. */
    endSelection: useCallback(() => dispatch('end'), []),
  };
}
