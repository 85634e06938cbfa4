import type { ChosenTag } from '@/features/people/data/meTags';
import type { InitialState, ServedTagField, TagField } from './trainerCode';

/** What was picked for each field; null where the choice was taken back, nothing where it was not touched. */
export type TagChoices = readonly (ChosenTag | null | undefined)[];
/** A field as it stands. `isShown`: the one before it has been settled, and there is something to choose from. */
export type TagChoice = { field: TagField; parent?: ChosenTag; shown?: ChosenTag; isShown: boolean };

export const toTagField = ({ clusterId, childOf, enableForTagIds, ...field }: ServedTagField): TagField => ({
  ...field,
  clusterId: String(clusterId),
  childOf: childOf?.toString(),
  enableForTagIds: enableForTagIds?.map(String),
});

/** Lays the user's own tags into the fields that were not touched: most newcomers start where their trainer is. */
export function settleChoices(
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

/** A choice takes back what hung below the earlier one. */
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

/** Sets the fields that `initialState` names: null resets one to untouched, a record without a tag id clears it. */
export const mergeChoices = (fields: readonly TagField[], picked: TagChoices, initialState: InitialState): TagChoices =>
  fields.map((_field, index) => {
    const value = initialState[`tag${index + 1}`];
    if (value === undefined) return picked[index];
    if (value === null) return undefined;
    return value.tagId === undefined ? null : { tagId: String(value.tagId) };
  });
