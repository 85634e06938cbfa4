/** Pure helpers for the onboarding steps in which the user chooses tags. */
import type { TagLevel } from '@/features/people/data/tagChain';
import type { Tag } from '@/features/people/data/tagsRef';

/** A tag chain is complete when its last level has a chosen tag, or has no tags to choose from. */
export function isComplete(levels: readonly TagLevel[], depth: number): boolean {
  const last = levels[depth - 1];
  return last !== undefined && (last.shown !== undefined || isChildless(levels, depth));
}

/** Whether the chosen parent tag has no children for the last level to offer. */
export function isChildless(levels: readonly TagLevel[], depth: number): boolean {
  const last = levels[depth - 1];
  return last?.parent !== undefined && last.tags.length === 0;
}

type TagIds = readonly (string | number)[];
export type TagLock = { disableForTagIds?: TagIds | null; enableForTagIds?: TagIds | null };

/** A locked step shows the user's saved tag and only lets them continue. */
export function isLocked({ disableForTagIds, enableForTagIds }: TagLock, savedTagIds: readonly string[]): boolean {
  const hasOneOf = (tagIds: TagIds) => tagIds.some((tagId) => savedTagIds.includes(String(tagId)));
  return hasOneOf(disableForTagIds ?? []) || (enableForTagIds ? !hasOneOf(enableForTagIds) : false);
}

/** Sorts tags by id, compared as strings: "10" comes before "9". */
export const sortById = (tags: readonly Tag[]) => [...tags].sort((one, other) => (one.tagId < other.tagId ? -1 : 1));

/** The first `displayMax` tags plus every chosen tag, in their original order. All tags if there is no limit. */
export const visibleTags = (tags: readonly Tag[], chosenIds: ReadonlySet<string>, displayMax = 0): readonly Tag[] =>
  tags.filter(({ tagId }, index) => displayMax <= 0 || index < displayMax || chosenIds.has(tagId));

/** The background image of a tag chain, and the level of the tag that it belongs to. */
export type ChainBackground = { uri?: string; level: number };
export const NO_BACKGROUND: ChainBackground = { level: -1 };

/**
 * The background image after a tag is chosen. A tag at the image's level or deeper replaces the image; a tag without an
 * image clears it only if both are on the same level.
 */
export function nextBackground(current: ChainBackground, level: number, tag?: Tag): ChainBackground {
  if (!tag || level < current.level) return current;
  if (tag.pic) return { uri: tag.pic, level };
  return level === current.level ? NO_BACKGROUND : current;
}
