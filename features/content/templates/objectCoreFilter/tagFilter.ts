import type { Tag } from '@/features/people/data/tagsRef';

/** A filter's query variables. Tags in the same `TagEntry` are alternatives (OR); all entries must match (AND). */
export type FilterParams = Readonly<{ tagMultipleIntersectIds?: readonly TagEntry[]; [variable: string]: unknown }>;
type TagEntry = { tagIds: readonly string[] };

/** The back end's description of a tag filter. */
export type TagFilterItem = {
  template: string;
  data: {
    clusterId?: string;
    /** Only for a tag hierarchy: the ids of its levels, such as country and city. Other filters have a `clusterId`. */
    clusterDeepnesses?: readonly (string | number)[];
    labels?: { filterTitle?: string };
    placeholders?: readonly string[];
    enableGrants?: boolean;
  };
};
export const levelsOf = ({ data: { clusterDeepnesses } }: TagFilterItem) => clusterDeepnesses ?? [];

type MenuItemData = { title: string; deepness?: number; clusterDeepness?: string | number };

export type TagFilterMenuProps = {
  mockItem: TagFilterItem;
  params: FilterParams | null;
  onPress: (mockItem: TagFilterItem, menuItemData: MenuItemData) => void;
};
export type TagFilterPageProps = {
  mockItem: TagFilterItem;
  menuItemData: MenuItemData;
  params: FilterParams | null;
  /** Called with all the filter's parameters, not just the changed ones. */
  onParamsChange: (params: FilterParams) => void;
  onPressBack: () => void;
};

/** The index in `tagMultipleIntersectIds` of the entry that contains any of this filter's `tags`, or -1. */
const entryIndex = (params: FilterParams | null, tags: readonly Tag[]) => {
  const ids = new Set(tags.map(({ tagId }) => tagId));
  return (params?.tagMultipleIntersectIds ?? []).findIndex(({ tagIds }) => tagIds.some((tagId) => ids.has(tagId)));
};

export function chosenTags(params: FilterParams | null, tags: readonly Tag[]): Tag[] {
  const chosen = params?.tagMultipleIntersectIds?.[entryIndex(params, tags)]?.tagIds ?? [];
  return tags.filter(({ tagId }) => chosen.includes(tagId));
}

/** Returns the filter parameters with one tag toggled. A tag list that becomes empty is removed. */
export function toggleTag(params: FilterParams | null, tags: readonly Tag[], tagId: string): FilterParams {
  const { tagMultipleIntersectIds = [], ...others } = params ?? {};
  const place = entryIndex(params, tags);
  const chosen = tagMultipleIntersectIds[place]?.tagIds ?? [];
  const changed = { tagIds: chosen.includes(tagId) ? chosen.filter((other) => other !== tagId) : [...chosen, tagId] };
  const entries =
    place < 0
      ? [...tagMultipleIntersectIds, changed]
      : tagMultipleIntersectIds.map((entry, index) => (index === place ? changed : entry));
  const filled = entries.filter(({ tagIds }) => tagIds.length > 0);
  return filled.length > 0 ? { ...others, tagMultipleIntersectIds: filled } : others;
}
