import { useCallback, useEffect, useEffectEvent, useReducer } from 'react';
import { useSelect } from '@/src/state/storeHooks';
import { selectors } from '../data/conversations';

/** Why a message is selected: `UPDATE` to edit it, `DELETE` for all else, e.g. forwarding. `CREATION` is unused. */
export const MESSAGE_ACTIONS = { CREATION: 1, UPDATE: 2, DELETE: 3 } as const;
export type MessageAction = (typeof MESSAGE_ACTIONS)[keyof typeof MESSAGE_ACTIONS];

export type SelectedMessage = { id: string; isOwner: boolean };

/** The room's selected messages. */
export type Selection = {
  /** In selection order. During an edit, only the edited message. */
  entries: readonly SelectedMessage[];
  isEditing: boolean;
  /** The edited message's text before the edit. */
  originalText?: string;
  /** The edited message's text in the composer, which otherwise holds the draft. */
  editedText?: string;
};

export const NOTHING_SELECTED: Selection = { entries: [], isEditing: false };

type Request = { id: string; action?: MessageAction; text?: string; isOwner?: boolean };
type Step = { edit: string } | { toggle: Request } | { forget: readonly string[] } | 'end';

/** Selects or deselects a message. Deselecting the edited message ends the edit; a double tap on "Edit" does not. */
export function toggle(
  selection: Selection,
  { id, action = MESSAGE_ACTIONS.DELETE, text, isOwner = false }: Request,
): Selection {
  const { entries, isEditing } = selection;
  if (entries.some((entry) => entry.id === id)) {
    if (isEditing) return action === MESSAGE_ACTIONS.UPDATE ? selection : NOTHING_SELECTED;
    return forget(selection, [id]);
  }
  if (action === MESSAGE_ACTIONS.UPDATE) {
    const originalText = text || undefined;
    return { entries: [{ id, isOwner }], isEditing: true, originalText, editedText: originalText };
  }
  return { isEditing: false, entries: [...(isEditing ? [] : entries), { id, isOwner }] };
}

/** Deselects messages, e.g. because they have been deleted. */
function forget(selection: Selection, ids: readonly string[]): Selection {
  const entries = selection.entries.filter(({ id }) => !ids.includes(id));
  return entries.length > 0 ? { ...selection, entries } : NOTHING_SELECTED;
}

function reduce(selection: Selection, step: Step): Selection {
  if (step === 'end') return NOTHING_SELECTED;
  if ('forget' in step) return forget(selection, step.forget);
  return 'edit' in step ? { ...selection, editedText: step.edit } : toggle(selection, step.toggle);
}

/**
 * The room's selected messages. All callbacks are stable, so that typing re-renders no message. `keepText` receives the
 * text of an edit whose message has been deleted.
 */
export function useSelection(keepText: (text: string) => void = () => {}) {
  const [selection, dispatch] = useReducer(reduce, NOTHING_SELECTED);
  const deletedIds = useSelect(selectors.deletedMessageIds);
  const isAnyDeleted = selection.entries.some(({ id }) => deletedIds.includes(id));
  const forgetDeleted = useEffectEvent(() => {
    if (selection.editedText) keepText(selection.editedText);
    dispatch({ forget: deletedIds });
  });
  useEffect(() => {
    if (isAnyDeleted) forgetDeleted();
  }, [isAnyDeleted]);
  return {
    ...selection,
    edit: useCallback((text: string) => dispatch({ edit: text }), []),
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
