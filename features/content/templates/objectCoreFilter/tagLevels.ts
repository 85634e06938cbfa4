/** Filtering by a tag hierarchy, such as country, city and shop. Selecting a tag also selects its descendants. */
import type { Tag } from '@/features/people/data/tagsRef';
import type { FilterParams } from './tagFilter';

type Levels = readonly (string | number)[];
type Known = Readonly<Record<string, Tag>>;

const isOn = (tag: Tag | undefined, levels: Levels) =>
  levels.some((level) => String(level) === String(tag?.clusterDeepness));
const parentsOf = (tag: Tag | undefined) => (tag?.parentTagIds ?? []).map(String);

/** The index in `tagMultipleIntersectIds` of the entry with this filter's tags, e.g. countries and cities, or -1. */
const entryIndex = ({ tagMultipleIntersectIds = [] }: FilterParams, tags: Known, levels: Levels) =>
  tagMultipleIntersectIds.findIndex(({ tagIds }) => tagIds.some((tagId) => isOn(tags[tagId], levels)));

const chosenIn = (params: FilterParams, tags: Known, levels: Levels) =>
  params.tagMultipleIntersectIds?.[entryIndex(params, tags, levels)]?.tagIds ?? [];
const excludedIn = ({ excludeTagIds = [] }: FilterParams) => excludeTagIds as readonly string[];

export type LevelTag = { tag: Tag; isSelected: boolean; isSelectedByParent: boolean; description: string };

/** The tags on one level of the tag hierarchy, and whether each is selected, directly or through an ancestor. */
export function tagsOfLevel(
  params: FilterParams | null,
  tags: Known,
  levels: Levels,
  level: number,
): readonly LevelTag[] {
  const chosen = new Set(chosenIn(params ?? {}, tags, levels));
  const excluded = new Set(excludedIn(params ?? {}));
  return Object.values(tags)
    .filter((tag) => isOn(tag, [levels[level]!]))
    .map((tag) => {
      const parents = parentsOf(tag);
      const isSelectedByParent = parents.some((tagId) => chosen.has(tagId));
      const description = parents
        .slice(0, level)
        .map((tagId) => tags[tagId]?.title ?? '')
        .join(', ');
      return {
        tag,
        isSelectedByParent,
        isSelected: chosen.has(tag.tagId) || (isSelectedByParent && !excluded.has(tag.tagId)),
        description,
      };
    });
}

/** Returns a copy of `params` with these selected and excluded tags. Empty lists are left out. */
function write(
  params: FilterParams,
  tags: Known,
  levels: Levels,
  tagIds: readonly string[],
  excludeTagIds: readonly string[],
): FilterParams {
  const { tagMultipleIntersectIds = [], excludeTagIds: _before, ...others } = params;
  const place = entryIndex(params, tags, levels);
  const entries =
    place < 0
      ? [...tagMultipleIntersectIds, { tagIds }]
      : tagMultipleIntersectIds.map((entry, index) => (index === place ? { tagIds } : entry));
  const filled = entries.filter((entry) => entry.tagIds.length > 0);
  return {
    ...others,
    ...(filled.length > 0 && { tagMultipleIntersectIds: filled }),
    ...(excludeTagIds.length > 0 && { excludeTagIds }),
  };
}

const isBelow = (tagId: string, tags: Known, parentId: string) => parentsOf(tags[tagId]).includes(parentId);

/** Selects or deselects a tag. If Lyon is selected only through France, deselecting it adds it to `excludeTagIds`. */
export function toggleLevelTag(
  params: FilterParams | null,
  tags: Known,
  levels: Levels,
  { tag: { tagId }, isSelected, isSelectedByParent }: LevelTag,
): FilterParams {
  const known = params ?? {};
  const chosen = chosenIn(known, tags, levels);
  const excluded = excludedIn(known);
  if (isSelected) {
    const kept = excluded.filter((other) => !isBelow(other, tags, tagId));
    const others = chosen.filter((other) => other !== tagId);
    return write(known, tags, levels, others, isSelectedByParent ? [...kept, tagId] : kept);
  }
  if (isSelectedByParent) {
    return write(
      known,
      tags,
      levels,
      chosen,
      excluded.filter((other) => other !== tagId),
    );
  }
  return write(known, tags, levels, [...chosen, tagId], excluded);
}

/** Whether the user has changed a tag on this level, e.g. a city. Selecting the city's country does not count. */
export const isLevelModified = (params: FilterParams | null, tags: Known, levels: Levels, level: number) =>
  [...chosenIn(params ?? {}, tags, levels), ...excludedIn(params ?? {})].some((tagId) =>
    isOn(tags[tagId], [levels[level]!]),
  );

/** Clears the choices on one level, e.g. the countries, and the list of cities that were deselected within them. */
export function resetLevel(params: FilterParams | null, tags: Known, levels: Levels, level: number): FilterParams {
  const known = params ?? {};
  const isOwn = (tagId: string) => isOn(tags[tagId], [levels[level]!]);
  const isFreed = (tagId: string) => isOwn(tagId) || parentsOf(tags[tagId]).some(isOwn);
  return write(
    known,
    tags,
    levels,
    chosenIn(known, tags, levels).filter((tagId) => !isOwn(tagId)),
    excludedIn(known).filter((tagId) => !isFreed(tagId)),
  );
}
