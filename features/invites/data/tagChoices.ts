import type { ChosenTag } from '@/features/people/data/meTags';
import type { InitialState, ServedTagField, TagField } from './trainerCode';

/** The picked tag of each field in the invite form. Null if the user emptied the field, undefined if untouched. */
export type TagChoices = readonly (ChosenTag | null | undefined)[];
/** A field of the invite form, e.g. the city. `shown` is the selected tag, `isShown` whether the field is visible. */
export type TagChoice = {
  field: TagField;
  parent?: ChosenTag;
  shown?: ChosenTag;
  isShown: boolean;
  /** A field of child tags, e.g. the cities of a country, has no options before its parent field has a tag. */
  hasOptions: boolean;
  /** True if the field has a tag, was emptied, or has no options. Only then, the next field is shown. */
  isFilled: boolean;
};

export const toTagField = ({ clusterId, childOf, enableForTagIds, ...field }: ServedTagField): TagField => ({
  ...field,
  clusterId: String(clusterId),
  childOf: childOf?.toString(),
  enableForTagIds: enableForTagIds?.map(String),
});

/** The user's own tag for a field, e.g. their city. */
const findOwnTag = (
  own: readonly ChosenTag[],
  { clusterId, childOf }: TagField,
  parent: ChosenTag | null | undefined,
) =>
  own.find(
    (tag) =>
      String(tag.clusterId) === clusterId &&
      (childOf === undefined || (parent && String(tag.parentTagId) === String(parent.tagId))),
  );

/** Returns the invite form's fields. A field that the user has not touched gets the user's own tag, e.g. their city. */
export function resolveChoices(
  fields: readonly TagField[],
  picked: TagChoices,
  own: readonly ChosenTag[],
): readonly TagChoice[] {
  const choices: TagChoice[] = [];
  for (const [index, field] of fields.entries()) {
    const parent = choices.find((choice) => choice.field.clusterId === field.childOf)?.shown;
    const isShown = choices.at(-1)?.isFilled ?? true;
    const tag = picked[index] === undefined ? findOwnTag(own, field, parent) : (picked[index] ?? undefined);
    const hasOptions = field.childOf === undefined || parent !== undefined;
    const isFilled = isShown && (tag !== undefined || picked[index] === null || !hasOptions);
    choices.push({ field, parent, shown: isShown ? tag : undefined, isShown, hasOptions, isFilled });
  }
  return choices;
}

/** Sets the tag of one field and resets its dependent fields: e.g. a new country resets the city. */
export function pick(
  choices: readonly TagChoice[],
  picked: TagChoices,
  own: readonly ChosenTag[],
  at: number,
  tag: ChosenTag | null,
): TagChoices {
  const parents = new Map([[choices[at]!.field.clusterId, tag]]);
  return choices.map(({ field, isFilled }, index) => {
    if (index === at) return tag;
    if (field.childOf === undefined || !parents.has(field.childOf)) return picked[index];
    const ownTag = findOwnTag(own, field, parents.get(field.childOf)) ?? null;
    parents.set(field.clusterId, ownTag);
    // A field that loses its tag still counts as filled in. Otherwise, the fields after it would disappear.
    return isFilled ? ownTag : undefined;
  });
}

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
