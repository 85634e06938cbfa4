import type { Tag } from '@/features/people/data/tagsRef';

/**
 * The query variables that a filter produces. In the tag filter, a result must have at least one tag from each list of
 * tag ids.
 */
export type FilterParams = Readonly<{ tagMultipleIntersectIds?: readonly TagEntry[]; [variable: string]: unknown }>;
type TagEntry = { tagIds: readonly string[] };

/** The back end's description of a tag filter. */
export type TagFilterItem = {
  template: string;
  data: {
    clusterId?: string;
    /** The levels of a tag hierarchy, top first, such as country, city and shop. Set instead of `clusterId`. */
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

/** The index of the entry in `tagMultipleIntersectIds` that holds this cluster's tags, or -1. */
const placeOf = (params: FilterParams | null, tags: readonly Tag[]) => {
  const ids = new Set(tags.map(({ tagId }) => tagId));
  return (params?.tagMultipleIntersectIds ?? []).findIndex(({ tagIds }) => tagIds.some((tagId) => ids.has(tagId)));
};

/** The selected tags of a cluster. */
export function chosenTags(params: FilterParams | null, tags: readonly Tag[]): Tag[] {
  const chosen = params?.tagMultipleIntersectIds?.[placeOf(params, tags)]?.tagIds ?? [];
  return tags.filter(({ tagId }) => chosen.includes(tagId));
}

/** Returns the filter parameters with one tag toggled. A tag list that becomes empty is removed. */
export function toggleTag(params: FilterParams | null, tags: readonly Tag[], tagId: string): FilterParams {
  const { tagMultipleIntersectIds = [], ...others } = params ?? {};
  const place = placeOf(params, tags);
  const chosen = tagMultipleIntersectIds[place]?.tagIds ?? [];
  const changed = { tagIds: chosen.includes(tagId) ? chosen.filter((other) => other !== tagId) : [...chosen, tagId] };
  const entries =
    place < 0
      ? [...tagMultipleIntersectIds, changed]
      : tagMultipleIntersectIds.map((entry, index) => (index === place ? changed : entry));
  const filled = entries.filter(({ tagIds }) => tagIds.length > 0);
  return filled.length > 0 ? { ...others, tagMultipleIntersectIds: filled } : others;
}
