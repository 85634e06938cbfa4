/** Pure helpers for the onboarding steps in which the user chooses tags. */
import type { TagLevel } from '@/features/people/data/tagChain';
import type { Tag } from '@/features/people/data/tagsRef';

/** Whether the choice is complete: e.g. a country and a city, or only a country if that country has no cities. */
export function isComplete(levels: readonly TagLevel[], depth: number): boolean {
  const last = levels[depth - 1];
  return last !== undefined && (last.shown !== undefined || isChildless(levels, depth));
}

/** Whether the last combo box has no options, e.g. because the chosen country has no cities. */
export function isChildless(levels: readonly TagLevel[], depth: number): boolean {
  const last = levels[depth - 1];
  return last?.parent !== undefined && last.tags.length === 0;
}

type TagIds = readonly (string | number)[];
export type TagLock = { disableForTagIds?: TagIds | null; enableForTagIds?: TagIds | null };

/** Whether an onboarding step is read-only for a user with these tags. */
export function isLocked({ disableForTagIds, enableForTagIds }: TagLock, savedTagIds: readonly string[]): boolean {
  const hasOneOf = (tagIds: TagIds) => tagIds.some((tagId) => savedTagIds.includes(String(tagId)));
  return hasOneOf(disableForTagIds ?? []) || (enableForTagIds ? !hasOneOf(enableForTagIds) : false);
}

/** Sorts tags by id, compared as strings: "10" comes before "9". */
export const sortById = (tags: readonly Tag[]) => [...tags].sort((one, other) => (one.tagId < other.tagId ? -1 : 1));

/** The first `displayMax` tags and every selected tag, in their original order. 0 means no limit. */
export const visibleTags = (tags: readonly Tag[], chosenIds: ReadonlySet<string>, displayMax = 0): readonly Tag[] =>
  tags.filter(({ tagId }, index) => displayMax <= 0 || index < displayMax || chosenIds.has(tagId));

/** The image of a chosen tag, used as the step's background. `level` is e.g. 0 for a country and 1 for a city. */
export type ChainBackground = { uri?: string; level: number };
export const NO_BACKGROUND: ChainBackground = { level: -1 };

/** Returns the step's background image after `tag` is chosen. A city's image takes precedence over a country's. */
export function nextBackground(current: ChainBackground, level: number, tag?: Tag): ChainBackground {
  if (!tag || level < current.level) return current;
  if (tag.pic) return { uri: tag.pic, level };
  return level === current.level ? NO_BACKGROUND : current;
}
