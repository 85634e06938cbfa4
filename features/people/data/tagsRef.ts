import { createSelector } from 'reselect';
import { action, createReducer } from '@/src/core/slice';

/** A tag, such as "France". Tags with the same `clusterId` form a tag cluster, such as all countries. */
export type Tag = {
  tagId: string;
  title: string;
  clusterId: string;
  /** The URL of the tag's image. */
  pic?: string | null;
  /** The tag's position in lists. `clearCluster` resets the positions of all tags to the order of their ids. */
  sortIndex?: number;
  /** The parent tag's id. Set only on tags that were requested as that parent's children, e.g. a country's cities. */
  parentTagId?: string | number;
  clusterMetaTagId?: string | null;
  parentTagIds?: readonly string[] | null;
  clusterDeepness?: string | number | null;
};

/** The arguments of a tag query. A string that begins with "ENUM_" is sent as a GraphQL enum value. */
export type TagFilterParams = Readonly<Record<string, unknown>>;
export type TagFilter = {
  params: TagFilterParams;
  loadingStatus: { isFullLoaded: boolean; isFetching: boolean };
  tagIds: readonly string[];
};

/** The loaded tags. `byFilter` holds named tag queries with their results. */
export type TagsRefState = {
  /** Tags by id. `Object.values` returns them ordered by id; sort by `sortIndex` to get the server's order. */
  tags: Readonly<Record<string, Tag>>;
  byFilter: Readonly<Record<string, TagFilter>>;
};

export const initialState: TagsRefState = { tags: {}, byFilter: {} };

/** The request name of `loadAll`. Screens use it to read the loading state. */
export const filterRequest = (filterName: string) => `load tag filter ${filterName}`;

export type ClusterId = string | number | null;

/** The request name of `requestLoadCluster`. Screens use it to read the loading state. */
export const clusterRequest = (clusterId: ClusterId) => `load cluster ${clusterId}`;

/** The request name of `requestLoadAllDeepnesses`, which loads several tag levels, e.g. countries and cities. */
export const deepnessesRequest = (clusterDeepnesses: readonly (string | number)[]) =>
  `load deepnesses ${clusterDeepnesses.join()}`;

export const actions = {
  requestLoadCluster: action(
    'request load cluster',
    (
      clusterId: ClusterId = null,
      clusterName: string | null = null,
      filter: number | null = null,
      enableGrants: boolean = false,
    ) => ({
      clusterId,
      clusterName,
      filter,
      enableGrants,
    }),
  ),
  requestLoadChildrenTags: action(
    'request load children tags',
    (parentTagId: string | number, deepness?: number, filter: number | null = null) => ({
      parentTagId,
      deepness,
      filter,
    }),
  ),
  requestLoadAllDeepnesses: action(
    'load all deepnesses',
    (clusterDeepnesses: readonly (string | number)[], enableGrants?: boolean) => ({
      clusterDeepnesses,
      enableGrants,
    }),
  ),
  appendTags: action('appendTags', (tagList: readonly Tag[]) => ({ tagList })),
  clearCluster: action('clear cluster', (clusterId: ClusterId) => ({ clusterId })),
  /** Tags have loaded. `clusterId` is null unless a whole cluster was requested, such as all countries. */
  loadClusterSuccess: action('load cluster success', (clusterId: ClusterId = null) => ({ clusterId })),
  loadClusterFail: action('load cluster fail', (clusterId: ClusterId = null) => ({ clusterId })),
  createFilter: action('create filter', (filterName: string, params: TagFilterParams = {}) => ({ filterName, params })),
  loadAll: action('load all', (filterName: string, isChildren: boolean = false) => ({ filterName, isChildren })),
  /** Unused. */
  mergeOther: action('merge other', (filterName: string, newParams: TagFilterParams, isChildren: boolean = false) => ({
    filterName,
    newParams,
    isChildren,
  })),
  setLoadingStatus: action(
    'set loading status',
    (filterName: string, isFetching?: boolean, isFullLoaded?: boolean) => ({
      filterName,
      isFetching,
      isFullLoaded,
    }),
  ),
  addObjects: action('add objects', (filterName: string | null, objects: readonly Tag[]) => ({ filterName, objects })),
};

const byId = (tags: readonly Tag[]) => Object.fromEntries(tags.map((tag) => [tag.tagId, tag]));
/** Keeps the fields that only another query asks for, such as a city's country. */
const mergeTags = (known: TagsRefState['tags'], loaded: readonly Tag[]) => ({
  ...known,
  ...byId(loaded.map((tag) => ({ ...known[tag.tagId], ...tag }))),
});
const NOT_LOADED = { isFullLoaded: false, isFetching: false };

function changeFilter(
  state: TagsRefState,
  filterName: string | null,
  change: (filter: TagFilter) => Partial<TagFilter>,
): TagsRefState {
  const filter =
    filterName !== null && Object.hasOwn(state.byFilter, filterName) ? state.byFilter[filterName] : undefined;
  return filter
    ? { ...state, byFilter: { ...state.byFilter, [filterName!]: { ...filter, ...change(filter) } } }
    : state;
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.appendTags, (state, { tagList }) => ({
    ...state,
    tags: mergeTags(
      state.tags,
      tagList.map((tag, sortIndex) => ({ ...tag, sortIndex })),
    ),
  }));
  on(actions.clearCluster, (state, { clusterId }) => ({
    ...state,
    tags: byId(
      Object.values(state.tags)
        .map((tag, sortIndex) => ({ ...tag, sortIndex }))
        .filter((tag) => tag.clusterId !== clusterId),
    ),
  }));
  on(actions.createFilter, (state, { filterName, params }) => ({
    ...state,
    byFilter: { ...state.byFilter, [filterName]: { params, loadingStatus: NOT_LOADED, tagIds: [] } },
  }));
  on(actions.setLoadingStatus, (state, { filterName, isFetching, isFullLoaded }) =>
    changeFilter(state, filterName, ({ loadingStatus }) => ({
      loadingStatus: {
        isFetching: isFetching ?? loadingStatus.isFetching,
        isFullLoaded: isFullLoaded ?? loadingStatus.isFullLoaded,
      },
    })),
  );
  on(actions.addObjects, (state, { filterName, objects }) =>
    changeFilter({ ...state, tags: mergeTags(state.tags, objects) }, filterName, ({ tagIds }) => ({
      tagIds: [...new Set([...tagIds, ...objects.map(({ tagId }) => tagId)])],
    })),
  );
});

type Root = { tagsRef: TagsRefState };

const tags = (state: Root) => state.tagsRef.tags;
const filter = (state: Root, filterName: string): TagFilter | undefined =>
  Object.hasOwn(state.tagsRef.byFilter, filterName) ? state.tagsRef.byFilter[filterName] : undefined;
const NO_IDS: readonly string[] = [];

const filterResult = createSelector(
  [tags, (state: Root, filterName: string) => filter(state, filterName)?.tagIds ?? NO_IDS],
  (all, ids): readonly Tag[] => {
    const wanted = new Set(ids);
    return Object.values(all).filter(({ tagId }) => wanted.has(tagId));
  },
);

export const selectors = {
  tags,
  filter,
  filterResult,
  loadingStatus: (state: Root, filterName: string) => filter(state, filterName)?.loadingStatus ?? NOT_LOADED,
};

const asText = (id: unknown) => (id === null || id === undefined ? undefined : String(id));
/** Whether a tag belongs to a tag cluster. The ids may be strings or numbers. */
export const isOfCluster = (tag: Tag, clusterId: unknown) => asText(tag.clusterId) === asText(clusterId);
const isChildOf = (tag: Tag, parentTagId: unknown) => tag.parentTagId === parentTagId;

const placeOf = ({ sortIndex = Number.MAX_SAFE_INTEGER }: Tag) => sortIndex;
const inOrder = (list: readonly Tag[]) => [...list].sort((one, other) => placeOf(one) - placeOf(other));

type Belongs = (tag: Tag, id: unknown) => boolean;
const createListSelector = (belongs: Belongs) =>
  createSelector([tags, (_state: Root, id: unknown) => id], (all, id): readonly Tag[] =>
    inOrder(Object.values(all).filter((tag) => belongs(tag, id))),
  );
const createFilteredListSelector = (belongs: Belongs) =>
  createSelector(
    [
      (state: Root, _id: unknown, filterName: string) => filterResult(state, filterName),
      (_state: Root, id: unknown) => id,
    ],
    (found, id): readonly Tag[] => inOrder(found.filter((tag) => belongs(tag, id))),
  );

/** Selectors for the tags of a tag cluster (e.g. all countries) or the children of a tag (e.g. its cities). */
export const createClusterSelector = () => createListSelector(isOfCluster);
export const createChildSelector = () => createListSelector(isChildOf);
export const createFilteredClusterSelector = () => createFilteredListSelector(isOfCluster);
export const createFilteredChildSelector = () => createFilteredListSelector(isChildOf);
