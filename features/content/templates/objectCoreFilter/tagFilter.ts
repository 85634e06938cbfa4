import type { Tag } from '@/features/people/data/tagsRef';

/** The search variables that a filter produces. Within an entry the tags are alternatives; all entries apply. */
export type FilterParams = Readonly<{ tagMultipleIntersectIds?: readonly TagEntry[]; [variable: string]: unknown }>;
type TagEntry = { tagIds: readonly string[] };

/** What the served description says of a filter by the tags of one cluster. Its title is a key of a text, in one of two places. */
export type TagFilterItem = {
  template: string;
  data: {
    clusterId?: string;
    /** In place of a cluster: the levels of a tree, the uppermost first, with a title for each. */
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
  /** Takes the complete new variables. */
  onParamsChange: (params: FilterParams) => void;
  onPressBack: () => void;
};

/** The place of the entry that holds tags of this cluster; -1 without one. */
const placeOf = (params: FilterParams | null, tags: readonly Tag[]) => {
  const ids = new Set(tags.map(({ tagId }) => tagId));
  return (params?.tagMultipleIntersectIds ?? []).findIndex(({ tagIds }) => tagIds.some((tagId) => ids.has(tagId)));
};

/** The chosen ones of a cluster's tags. */
export function chosenTags(params: FilterParams | null, tags: readonly Tag[]): Tag[] {
  const chosen = params?.tagMultipleIntersectIds?.[placeOf(params, tags)]?.tagIds ?? [];
  return tags.filter(({ tagId }) => chosen.includes(tagId));
}

/** The variables with one tag more or less. What has become empty is left out. */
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
