import type { ChosenTag } from './data/suggestions';

const plain = (title: string) => title.trim().toLowerCase();
const isSame = (one: ChosenTag, other: ChosenTag) => plain(one.title) === plain(other.title);

/** The tags to suggest: the typed text, then the autocomplete results, without duplicates or selected tags. */
export function suggestedTags(
  input: string,
  found: readonly ChosenTag[],
  selection: readonly ChosenTag[],
): readonly ChosenTag[] {
  const typed = { title: input.trim() };
  const all = typed.title === '' ? found : [typed, ...found.filter((tag) => !isSame(tag, typed))];
  return all.filter((tag) => !selection.some((chosen) => isSame(chosen, tag)));
}

/** Adds a tag to the selection. A typed title that matches an existing tag resolves to that tag. */
export function withTag(
  selection: readonly ChosenTag[],
  tag: ChosenTag,
  found: readonly ChosenTag[],
): readonly ChosenTag[] {
  if (plain(tag.title) === '' || selection.some((chosen) => isSame(chosen, tag))) return selection;
  return [...selection, tag.tagId ? tag : (found.find((known) => isSame(known, tag)) ?? tag)];
}
