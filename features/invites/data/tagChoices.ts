import type { ChosenTag } from '@/features/people/data/meTags';
import type { InitialState, ServedTagField, TagField } from './trainerCode';

/** The tag picked in each field: null if the field was cleared, undefined if it was never touched. */
export type TagChoices = readonly (ChosenTag | null | undefined)[];
/**
 * A tag field with its selected tag (`shown`). The field is visible once the previous field is filled or cleared, and
 * its parent field has a tag.
 */
export type TagChoice = { field: TagField; parent?: ChosenTag; shown?: ChosenTag; isShown: boolean };

export const toTagField = ({ clusterId, childOf, enableForTagIds, ...field }: ServedTagField): TagField => ({
  ...field,
  clusterId: String(clusterId),
  childOf: childOf?.toString(),
  enableForTagIds: enableForTagIds?.map(String),
});

/**
 * Computes each field's tag and visibility. Untouched fields default to the user's own tags: most invitees work where
 * their trainer does.
 */
export function resolveChoices(
  fields: readonly TagField[],
  picked: TagChoices,
  own: readonly ChosenTag[],
): readonly TagChoice[] {
  const choices: TagChoice[] = [];
  for (const [index, field] of fields.entries()) {
    const parent =
      field.childOf === undefined
        ? undefined
        : choices.find((choice) => choice.field.clusterId === field.childOf)?.shown;
    const isOwn = (tag: ChosenTag) =>
      String(tag.clusterId) === field.clusterId &&
      (field.childOf === undefined || String(tag.parentTagId) === String(parent?.tagId));
    const before = choices[index - 1];
    const isSettled = !before || before.shown !== undefined || picked[index - 1] === null;
    const isShown = isSettled && (before?.isShown ?? true) && (field.childOf === undefined || parent !== undefined);
    const shown = picked[index] === undefined ? own.find(isOwn) : (picked[index] ?? undefined);
    choices.push({ field, parent, shown: isShown ? shown : undefined, isShown });
  }
  return choices;
}

/** Sets one field's tag and resets the fields that depend on it. */
export const pick = (
  fields: readonly TagField[],
  picked: TagChoices,
  at: number,
  tag: ChosenTag | null,
): TagChoices => {
  const below = new Set([fields[at]!.clusterId]);
  return fields.map((field, index) => {
    if (index === at) return tag;
    if (field.childOf === undefined || !below.has(field.childOf)) return picked[index];
    below.add(field.clusterId);
    return undefined;
  });
};

/** Sets the fields that `initialState` names: null resets a field to untouched, an object without `tagId` clears it. */
export const mergeChoices = (fields: readonly TagField[], picked: TagChoices, initialState: InitialState): TagChoices =>
  fields.map((_field, index) => {
    const value = initialState[`tag${index + 1}`];
    if (value === undefined) return picked[index];
    if (value === null) return undefined;
    return value.tagId === undefined ? null : { tagId: String(value.tagId) };
  });
