import type { Tag } from './tagsRef';

/** A search filter that turns a whole tag cluster on or off, e.g. all countries. */
export type UserFilterGroup = {
  clusterId: string;
  /** Tag ids. */
  tags: readonly string[];
  value: boolean;
  /** Any other fields from the server's filter configuration. */
  [field: string]: unknown;
};
export type UserFilterTag = Tag & { value: boolean };
export type UserSearchFilter = UserFilterGroup | UserFilterTag;

/** The filters of the user search: one per tag, such as "France", and one per tag cluster, such as all countries. */
export type UserFilters = {
  filtersGroupsByIds: Readonly<Record<string, UserFilterGroup>>;
  filtersTagsByIds: Readonly<Record<string, UserFilterTag>>;
};

const isInCluster = (clusterId: string) => (tag: UserFilterTag) => String(tag.clusterId) === String(clusterId);

/** Toggles one tag, e.g. "France". The filter for all countries is on only while every country is on. */
export function toggleTag<S extends UserFilters>(state: S, clusterId: string, tagId: string): S {
  const tag = Object.hasOwn(state.filtersTagsByIds, tagId) ? state.filtersTagsByIds[tagId] : undefined;
  if (!tag) return state;
  const filtersTagsByIds = { ...state.filtersTagsByIds, [tagId]: { ...tag, value: !tag.value } };
  const value = Object.values(filtersTagsByIds)
    .filter(isInCluster(clusterId))
    .every((other) => other.value);
  const group = Object.hasOwn(state.filtersGroupsByIds, clusterId) ? state.filtersGroupsByIds[clusterId] : undefined;
  const filtersGroupsByIds = group
    ? { ...state.filtersGroupsByIds, [clusterId]: { ...group, value } }
    : state.filtersGroupsByIds;
  return { ...state, filtersTagsByIds, filtersGroupsByIds };
}

/** Turns a whole tag cluster, such as all countries, on or off in the search filters. */
export function toggleGroup<S extends UserFilters>(state: S, clusterId: string): S {
  const group = Object.hasOwn(state.filtersGroupsByIds, clusterId) ? state.filtersGroupsByIds[clusterId] : undefined;
  if (!group) return state;
  const value = !group.value;
  const changed = group.tags.flatMap((tagId) => {
    const tag = state.filtersTagsByIds[tagId];
    return tag ? [[tagId, { ...tag, value }] as const] : [];
  });
  return {
    ...state,
    filtersGroupsByIds: { ...state.filtersGroupsByIds, [clusterId]: { ...group, value } },
    filtersTagsByIds: { ...state.filtersTagsByIds, ...Object.fromEntries(changed) },
  };
}

const allOff = <T extends UserSearchFilter>(filters: Readonly<Record<string, T>>) =>
  Object.fromEntries(Object.entries(filters).map(([id, filter]) => [id, { ...filter, value: false }]));

export const switchOff = <S extends UserFilters>(state: S): S => ({
  ...state,
  filtersGroupsByIds: allOff(state.filtersGroupsByIds),
  filtersTagsByIds: allOff(state.filtersTagsByIds),
});
