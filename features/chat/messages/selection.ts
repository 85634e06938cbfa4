import { useCallback, useReducer } from 'react';
import { useSelect } from '@/common/components/connected';
import { selectors } from '../data/conversations';

/** What a message asks of the room: to be edited, or, by `DELETE`, to join the messages that are deleted or forwarded together. */
export const MESSAGE_ACTIONS = { CREATION: 1, UPDATE: 2, DELETE: 3 } as const;
export type MessageAction = (typeof MESSAGE_ACTIONS)[keyof typeof MESSAGE_ACTIONS];

export type SelectedMessage = { id: string; isOwner: boolean };

/** The text in the composer, and the messages that are marked. */
export type Selection = {
  input: string;
  /** In the order in which they were marked. While a message is edited, it alone. */
  entries: readonly SelectedMessage[];
  isEditing: boolean;
  /** What was typed before the edit began: it comes back when the edit ends, and it is the draft meanwhile. */
  aside: string;
};

export const NOTHING_SELECTED: Selection = { input: '', entries: [], isEditing: false, aside: '' };

type Request = { id: string; action?: MessageAction; text?: string; isOwner?: boolean };
type Step = { write: string } | { toggle: Request } | { forget: readonly string[] } | 'end';

const end = ({ input, isEditing, aside }: Selection): Selection => ({
  ...NOTHING_SELECTED,
  input: isEditing ? aside : input,
});

/** Marks a message, or takes its mark away. A press on the edited message ends the edit. */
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
  return { input: text || before.input, entries: [{ id, isOwner }], isEditing: true, aside: before.input };
}

/** Messages that are deleted lose their marks. The new text of one that was being edited is kept, to be sent by itself. */
export function forget(selection: Selection, deletedIds: readonly string[]): Selection {
  const entries = selection.entries.filter(({ id }) => !deletedIds.includes(id));
  if (entries.length > 0) return { ...selection, entries };
  return { ...NOTHING_SELECTED, input: selection.aside || selection.input };
}

function reduce(selection: Selection, step: Step): Selection {
  if (step === 'end') return end(selection);
  if ('forget' in step) return forget(selection, step.forget);
  return 'write' in step ? { ...selection, input: step.write } : toggle(selection, step.toggle);
}

/** The room's composer text, which begins with the draft, and selection. Its functions stay the same, so that typing redraws no message. */
export function useSelection(draft = '') {
  const [selection, dispatch] = useReducer(reduce, { ...NOTHING_SELECTED, input: draft });
  const deletedIds = useSelect(selectors.deletedMessageIds);
  if (selection.entries.some(({ id }) => deletedIds.includes(id))) dispatch({ forget: deletedIds });
  return {
    ...selection,
    /** What to keep of the composer's text when the room closes. */
    draft: selection.isEditing ? selection.aside : selection.input,
    setInput: useCallback((input: string) => dispatch({ write: input }), []),
    /** For the message rows. */
    handleSelect: useCallback(
      (id: string, action?: MessageAction, text?: string, isOwner?: boolean) =>
        dispatch({ toggle: { id, action, text, isOwner } }),
      [],
    ),
    /** After an edit, a deletion or a transfer. */
    endSelection: useCallback(() => dispatch('end'), []),
  };
}
