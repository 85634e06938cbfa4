import type { ChosenTag } from './data/suggestions';

const plain = (title: string) => title.trim().toLowerCase();
const isSame = (one: ChosenTag, other: ChosenTag) => plain(one.title) === plain(other.title);

/** What can be chosen next: first what is typed, then what was found for it; nothing twice. */
export function offeredTags(
  input: string,
  found: readonly ChosenTag[],
  selection: readonly ChosenTag[],
): readonly ChosenTag[] {
  const typed = { title: input.trim() };
  const all = typed.title === '' ? found : [typed, ...found.filter((tag) => !isSame(tag, typed))];
  return all.filter((tag) => !selection.some((chosen) => isSame(chosen, tag)));
}

/** The selection with one more. A typed title of a subject that exists is that subject. */
export function withTag(
  selection: readonly ChosenTag[],
  tag: ChosenTag,
  found: readonly ChosenTag[],
): readonly ChosenTag[] {
  if (plain(tag.title) === '' || selection.some((chosen) => isSame(chosen, tag))) return selection;
  return [...selection, tag.tagId ? tag : (found.find((known) => isSame(known, tag)) ?? tag)];
}
