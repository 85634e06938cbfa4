/** The rules of the steps on which people say who they are by choosing tags. */
import type { TagLevel } from '@/features/people/data/tagChain';
import type { Tag } from '@/features/people/data/tagsRef';

/** A chain is complete with a choice on its last level, or when nothing hangs below the choice above it. */
export function isComplete(levels: readonly TagLevel[], depth: number): boolean {
  const last = levels[depth - 1];
  return last !== undefined && (last.shown !== undefined || isChildless(levels, depth));
}

/** The last level has nothing to offer. */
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

/** In the order of their ids read as text: "10" comes before "9". */
export const sortById = (tags: readonly Tag[]) => [...tags].sort((one, other) => (one.tagId < other.tagId ? -1 : 1));

/** The first `displayMax` tags and every chosen one, each in its place; without a bound, all of them. */
export const visibleTags = (tags: readonly Tag[], chosenIds: ReadonlySet<string>, displayMax = 0): readonly Tag[] =>
  tags.filter(({ tagId }, index) => displayMax <= 0 || index < displayMax || chosenIds.has(tagId));

/** The picture behind a chain of choices, and the level of the tag that brought it. */
export type ChainPicture = { uri?: string; level: number };
export const NO_PICTURE: ChainPicture = { level: -1 };

/** A choice at the picture's level or deeper replaces the picture; one without a picture takes away only its own level's. */
export function nextPicture(current: ChainPicture, level: number, tag?: Tag): ChainPicture {
  if (!tag || level < current.level) return current;
  if (tag.pic) return { uri: tag.pic, level };
  return level === current.level ? NO_PICTURE : current;
}
