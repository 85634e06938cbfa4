import type { ChosenTag } from '@/features/people/data/meTags';
import type { InitialState, ServedTagField, TagField } from './trainerCode';

/** The picked tag of each field in the invite form. Null if the user emptied the field, undefined if untouched. */
export type TagChoices = readonly (ChosenTag | null | undefined)[];
/** A field of the invite form, e.g. the city. `shown` is the selected tag, `isShown` whether the field is visible. */
export type TagChoice = { field: TagField; parent?: ChosenTag; shown?: ChosenTag; isShown: boolean };

export const toTagField = ({ clusterId, childOf, enableForTagIds, ...field }: ServedTagField): TagField => ({
  ...field,
  clusterId: String(clusterId),
  childOf: childOf?.toString(),
  enableForTagIds: enableForTagIds?.map(String),
});

/** Returns the invite form's fields. A field that the user has not touched gets the user's own tag, e.g. their city. */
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

/** Sets the tag of one field and resets its dependent fields: e.g. a new country resets the city. */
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

/** Resets the invite form: fields with an initial value from the server get that value, the others stay. */
export const mergeChoices = (fields: readonly TagField[], picked: TagChoices, initialState: InitialState): TagChoices =>
  fields.map((_field, index) => {
    const value = initialState[`tag${index + 1}`];
    if (value === undefined) return picked[index];
    // `undefined` marks the field as untouched, so that it shows the user's own tag again.
    if (value === null) return undefined;
    // An object without `tagId` empties the field.
    return value.tagId === undefined ? null : { tagId: String(value.tagId) };
  });
